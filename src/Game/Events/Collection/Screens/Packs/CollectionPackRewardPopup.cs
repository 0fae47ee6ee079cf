namespace Orbolo;

/// <summary>
/// A pack that the player tears open. It closes with what the reveal needs, or
/// with nothing when the pack couldn't be opened.
/// </summary>
public class CollectionPackRewardPopup : CollectionShowPopup
{
    internal const float PackY = -10;

    const int FramesToBadges = 3;

    [Bound] internal CollectionBadgePackView pack = null!;
    [Bound] internal CustomButton claimButton = null!;
    [Bound] internal Button skipButton = null!;
    [Bound] internal Label tapToSkip = null!, titleText = null!, subtitleText = null!;

    CollectionPackOpenParam param = null!;
    CollectionRevealParam? revealResult;
    bool resultDelivered, opening, appearing;

    public override string? PopupSoundEnter => "";
    public override string? PopupSoundLeave => "";
    public override bool DeactivateBlockerImmediatelyOnLeave => true;

    public static List<CollectionBadgeGrade> GradesOf(IEnumerable<CollectionBadgeGain>? gains) =>
        [.. gains?.Select(static gain => CollectionManager.Table.GradeOf(gain.BadgeIndex)) ?? []];

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not CollectionPackOpenParam wish)
        {
            DebugWrapper.LogError("CollectionPackRewardPopup::param 이 없다");
            CollectionPackPopups.CloseWhenCurrentAsync(this).Forget();
            return ZelqResult.Failure;
        }
        this.param = wish;
        appearing = true;
        CollectionPackHeader.Apply(titleText, subtitleText, wish.Place);
        pack.PresentationRoot.Scaled(CollectionPackLayout.PresentationScale);
        pack.SetGrade(wish.Grade);
        pack.BeginPresentation(alreadyCentered: wish.AppearInPlace || wish.Origin is not null);
        if (wish.Origin is not null)
        {
            Canvas.UpdateAll();
            pack.PrepareRewardEntrance(wish.Origin);
        }
        if (!wish.AppearInPlace || wish.Origin is not null)
            CollectionFeedback.PackAppear();
        pack.EnableInfo(true);
        AppearAsync(CollectionKit.Renew(ref cts)).Forget();
        return ZelqResult.Success;
    }

    /// <summary>The badges come on the same ground, which stays until they are there.</summary>
    public override ZelqResult OnDidLeave()
    {
        if (revealResult is not null)
            StayAsync(Canvas!).Forget();
        return base.OnDidLeave();
    }

    static async Task StayAsync(Canvas picture)
    {
        picture.transform.SetParent(PopupUtility.PopupParent.transform);
        picture.Order--;
        for (var i = 0; i < FramesToBadges; i++)
            await Wait.NextFrame();
        Destroy(picture.gameObject);
    }

    public void OnClickClaim()
    {
        if (Scene.CurrentPopup != this || appearing || opening || !claimButton.Interactable)
            return;
        opening = true;
        claimButton.Off();
        pack.EnableInfo(false);
        OpenAsync(Token).Forget();
    }

    public void OnSkip()
    {
        if (Scene.CurrentPopup != this || revealResult is null || resultDelivered
            || !CollectionPresentationRules.CanSkip(CollectionPresentation.PackAppear))
            return;
        Cancel();
        DeliverResult(skip: true);
    }

    async Task AppearAsync(CancellationToken token)
    {
        using (new ScreenMultiLock())
        {
            await (param.Origin is not null
                ? pack.PlayRewardEntranceAsync(token)
                : pack.WaitForStateEndAsync(CollectionBadgePackView.AppearState, CollectionBadgePackView.IdleState, token));
        }
        token.ThrowIfCancellationRequested();
        appearing = false;
        claimButton.Shown(true).Interactable = true;
    }

    async Task OpenAsync(CancellationToken token)
    {
        if (param.Open?.Invoke() is not { Success: true } outcome)
        {
            DebugWrapper.LogError("CollectionPackRewardPopup::개봉 실패 — 팩을 대기열에 두고 닫는다");
            resultDelivered = true;
            CollectionPackPopups.CloseWhenCurrentAsync(this).Forget();
            return;
        }
        revealResult = new() { Grade = param.Grade, Place = param.Place, Gains = outcome.Gain.Gains };
        skipButton.Shown(true);
        tapToSkip.Shown(true).Write("Tap to skip");
        pack.ShowContents(GradesOf(revealResult.Gains));
        await pack.PlayOpenAsync(token);
        DeliverResult(skip: false);
    }

    void DeliverResult(bool skip)
    {
        if (resultDelivered || revealResult is null)
            return;
        resultDelivered = true;
        revealResult.SkipAnimation = skip;
        CollectionPackPopups.CloseWhenCurrentAsync(this, revealResult).Forget();
    }

    [Template(nameof(CollectionPackRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionPackRewardPopup>((popup, root) =>
    {
        root.PackStage().Add<CanvasGroup>().Add<FadeOnActivate>();
        (popup.titleText, popup.subtitleText) = root.PackHeader();
        popup.claimButton = root.ClaimButton("Open").OnClick(popup.OnClickClaim).Off();
        popup.pack = root.Part<CollectionBadgePackView>().At(0, PackY);
        popup.tapToSkip = root.Words("", 40, KeyColour.Grape).At(0, 120, ChildAlign.LowerCentre).Off();
        popup.skipButton = root.WholeScreenButton("Skip").OnClick(popup.OnSkip).Off();
    }, fades: false);
}
