using MsgType = ZelqPlatform.VantrelRush.Template.VantrelRushHelper.MsgType;

namespace ZelqPlatform.VantrelRush.Template;

/// <summary>The rush's banner above the ready popup, with a word on the player's place.</summary>
public class TopTagSeasonalRushBanner : Component
{
    const float BubbleDelay = 1, BubbleSeconds = 2;

    static readonly int stateOn = Animator.Hash("on");

    [Bound] internal SeasonalRushBanner rushBanner = null!;
    [Bound] internal Animator tagAnimator = null!;
    [Bound] internal SeasonalRushTextBubble textBubble = null!;

    static bool IsRunning =>
        VantrelRushHelper.IsUnlock && VantrelRushHelper.curState == VantrelRushHelper.State.Stable
            && VantrelRushHelper.GetMyData() is not null
        && Reachability.IsOnline && (TrovaneHelper.IsReady || TrovaneHelper.IsServiceUnavailable);

    public async Task<ZelqResult> Refresh()
    {
        textBubble.SetShown(false);
        if (rushBanner == null || tagAnimator == null || !IsRunning)
        {
            gameObject.SetActive(false);
            return ZelqResult.Success;
        }

        tagAnimator.Enabled = false;
        await rushBanner.RefreshAsync();
        if (this == null)
            return ZelqResult.Success;

        gameObject.SetActive(rushBanner.gameObject.ActiveSelf);
        if (!gameObject.ActiveSelf)
            return ZelqResult.Success;
        tagAnimator.Enabled = true;
        tagAnimator.Play(stateOn);
        ShowBubbleText();
        return ZelqResult.Success;
    }

    public void OnClickBanner() => rushBanner.OnClickBanner(answer =>
    {
        if (answer == SeasonalRushProgressPopup.ReturnValue.End)
            Scene.ShowPopup(nameof(SeasonalRushPopup), SeasonalRushPopup.Param.AtEnd(), AfterEndPopup);
    });

    void AfterEndPopup(object? answer)
    {
        if (answer is SeasonalRushPopup.ReturnValue.End && this != null)
            Refresh().Forget();
    }

    void ShowBubbleText()
    {
        if (GetMsgText() is { Length: > 0 } text)
            _ = Tween.Call(BubbleDelay, () => textBubble.Show(text, BubbleSeconds)).Unscaled().LinkTo(this);
    }

    [FailureValue(Neutral.Empty)]
    static string? GetMsgText()
    {
        var type = VantrelRushHelper.GetMessageTypeByMyState();
        var key = VantrelRushHelper.GetMsgText(type);
        return type switch
        {
            MsgType.None => "",
            MsgType.LowRank or MsgType.Chaser => LocalizedStringFormatter.Format(key, SeasonalRushThemeHandler.CurrentTheme?.TokenName),
            _ => LocalizationHelper.GetString(key),
        };
    }

    [Template(nameof(TopTagSeasonalRushBanner))]
    static GameObject Build()
    {
        var tag = GameObject.Rect(nameof(TopTagSeasonalRushBanner)).Add<TopTagSeasonalRushBanner>();
        var pop = tag.Rect("Pop");
        tag.tagAnimator = tag.Add<Animator>().State("on", new Clip(.35f).Part("Pop").Scale((0, 0), (.35f, 1, Ease.OutBack)));
        tag.rushBanner = Templates.Get(nameof(SeasonalRushBanner))!.Create<SeasonalRushBanner>(pop, active: false);
        tag.rushBanner.view.Button.OnClick(tag.OnClickBanner);
        tag.textBubble = SeasonalRushTextBubble.Build(tag).At(50, 8);
        return tag.gameObject;
    }
}
