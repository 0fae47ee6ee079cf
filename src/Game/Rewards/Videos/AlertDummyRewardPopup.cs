/*
 * Shows a popup with the picture and amount of a reward that is given although no video could be
 * played. ShowAfter opens it only when the video result is LOAD_TIMEOUT and passes type and amount
 * along as a record, which OnWillEnter turns into sprite, size and number. The popup only displays
 * the reward: its claim button gets a PopupCloseButton, and nothing here adds anything to what the
 * player owns.
 */
namespace Orbolo;

public enum AlertDummyRewardType
{
    None = 0,
    Continue = 1,
    BoosterTripleswap = 2,
    BoosterMagicbomb = 3,
    BoosterWaterballoon = 4,
    FreeCoin = 5,
    Fire = 6,
}

/// <param name="rewardAmount">Below 1 for no number.</param>
public sealed record AlertDummyRewardParameter(AlertDummyRewardType type, int rewardAmount);

/// <summary>Says that there was no video, and what the player gets all the same.</summary>
public class AlertDummyRewardPopup : BasePopupHandler
{
    [Bound] internal Image image = null!;
    [Bound] internal Label amountText = null!;
    [Bound] internal CustomButton btnGreen = null!, btnExit = null!;
    [Bound] internal Sprite continueBubbleSprite = null!;

    /// <summary>After a dummy video; after a real one it ends at once.</summary>
    public static Task ShowAfter(Video.Result result, AlertDummyRewardType type, int rewardAmount) =>
        result == Video.Result.LOAD_TIMEOUT
            ? Scene.ShowAsync(nameof(AlertDummyRewardPopup), new AlertDummyRewardParameter(type, rewardAmount))
            : Task.CompletedTask;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Runs before the parameter is checked, so the base class has done its part even when this
        // method reports a failure.
        base.OnWillEnter(param);
        // Null or any other type ends here, and the popup keeps the picture and the empty text
        // from its template.
        if (param is not AlertDummyRewardParameter reward)
            return ZelqResult.Failure;

        var isContinue = reward.type == AlertDummyRewardType.Continue;
        // Continue uses the sprite bound in the template, since IconOf has no name for it. A type
        // without an icon leaves the current picture in place.
        if (isContinue)
            image.Sprite = continueBubbleSprite;
        else if (IconOf(reward.type) is { } icon)
            image.Sprite = SpriteCacheWrapper.Get(icon).Data;
        // One number sets both sides of the square. The prize's scale of 1.45 is applied on top,
        // so 120 appears as 174 and 100 as 145 in the window.
        image.Rect.SizeDelta = new(isContinue ? 120 : 100);
        // An amount of 25 reads "+25". At 0 or below the text is still written, but its label is
        // switched off.
        amountText.gameObject.SetActive(reward.rewardAmount >= 1);
        amountText.Text = $"+{reward.rewardAmount}";
        // The number stands over the middle of the Continue picture, but to the right of the
        // centre for the other types.
        amountText.Rect.AnchoredPosition = isContinue ? new(0, 32.3f) : new(60, 0);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Continue falls through to null, which does no harm because OnWillEnter handles it before
    /// asking here.
    /// </summary>
    static string? IconOf(AlertDummyRewardType type) => type switch
    {
        AlertDummyRewardType.None => "icon_videoreward",
        AlertDummyRewardType.BoosterTripleswap => "icon_tripleswap",
        AlertDummyRewardType.BoosterMagicbomb => "icon_magicbomb",
        AlertDummyRewardType.BoosterWaterballoon => "icon_waterballoon",
        AlertDummyRewardType.FreeCoin => "img_coin_15",
        AlertDummyRewardType.Fire => "icon_bomb",
        _ => null,
    };

    [Template(nameof(AlertDummyRewardPopup))]
    static GameObject Build() => PopupFrame.Build<AlertDummyRewardPopup>("Reward", new(600, 600), (popup, body) =>
    {
        var window = body.SkyWindow(552, 270).At(0, 125);
        var prize = window.Rect("Prize", 100, 64).At(0, -10).Scaled(1.45f);
        // This picture is what shows if OnWillEnter sets no other.
        popup.image = prize.Icon("icon_videoreward", 100);
        popup.amountText = prize.Label("", new(46, Pal.White), 120).InkOutlined().At(0, 0, ChildAlign.LowerCentre);
        // Filled here because OnWillEnter reads it for the Continue type.
        popup.continueBubbleSprite = Sprites.Get("moves_orb");
        body.Label("There is no video right now, but the reward is yours!", TextLook.Body with { Size = 28 }, 500, lines: 2).At(0, -66);
        popup.btnGreen = body.MainButton("Claim").At(0, -190);
        popup.btnGreen.Add<PopupCloseButton>();
        popup.btnExit = body.FrameClose();
    }, Tone.Yellow);
}
