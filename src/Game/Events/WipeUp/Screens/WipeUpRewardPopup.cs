/*
 * Shows rewards under a text that depends on whether the stages were completed. CommonPopupParam
 * packs rewards and title for RewardChestNewPopup, with BuildTitle as the banner; the class's own
 * popup takes a Param instead, writes its texts and then builds the rows. Both ways draw on the
 * same text keys, so a change there shows in both.
 */
namespace Orbolo;

/// <summary>
/// The rewards of several floors in rows. No flow opens it: <see cref="CommonPopupParam"/> is shown in
/// <see cref="RewardChestNewPopup"/>.
/// </summary>
public class WipeUpRewardPopup : RewardRowsPopup
{
    public enum Kind { Completed = 0, Unclaimed = 1 }

    /// <param name="CoinBeforeGrant">Negative for what the wallet holds.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, Kind Kind, int CoinBeforeGrant);

    const string CompletedHeadlineKey = "Congratulations!", CompletedDescKey = "You completed all the stages!";
    const string UnclaimedDescKey = "Here are your unclaimed rewards!", CommonTitleBannerName = "WipeUpTitle";

    [Bound] internal Label completeDescText = null!, descText = null!;

    public static RewardChestNewPopup.Param CommonPopupParam(IReadOnlyList<RewardInfo> rewards, Kind kind)
    {
        // Completed has a headline and a line below it, Unclaimed the one line only.
        var title = kind == Kind.Completed
            ? RewardChestNewPopup.TitleSpec.WithBanner(CommonTitleBannerName, Text(CompletedHeadlineKey), Text(CompletedDescKey))
            : RewardChestNewPopup.TitleSpec.WithBanner(CommonTitleBannerName, Text(UnclaimedDescKey));
        return new(rewards, title, RewardChestNewPopup.Body.None);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A null or foreign param is refused before any label or row is touched here.
        if (param is not Param given)
            return Refuse(ZelqResult.Failure);
        ApplyTexts(given.Kind);
        BuildRewards(given.Rewards, given.CoinBeforeGrant);
        return ZelqResult.Success;
    }

    static StringWrapper Text(string key) => new(key, isLocalized: false);

    /// <summary>
    /// Registered under the same name that CommonPopupParam gives to WithBanner; the two must stay
    /// equal for the banner to be found.
    /// </summary>
    [Template(CommonTitleBannerName)]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect(CommonTitleBannerName).rect.Sized(600, 160);
        root.Icon(WipeUpStartPopup.Look.Hero, 140).At(-220, 0);
        root.Wordmark(WipeUpStartPopup.Look.Title, KeyColour.Sky, width: 340);
        return root.gameObject;
    }

    [Template(nameof(WipeUpRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<WipeUpRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        root.Wordmark(WipeUpStartPopup.Look.Title, KeyColour.Sky, width: 340).At(0, 470);
        popup.completeDescText = root.Words("", 48, KeyColour.Honey, 620).At(0, 380);
        popup.descText = root.Words("", 32, KeyColour.Navy, 620).At(0, 320);
        popup.BuildRows(root, cellScale: 1.3f, columnGap: 20, rowGap: 30.77f);
    });

    void ApplyTexts(Kind kind)
    {
        // Unclaimed switches the headline off, so the text written to it next stays unseen.
        completeDescText.gameObject.SetActive(kind == Kind.Completed);
        completeDescText.Write(CompletedHeadlineKey);
        descText.Write(kind == Kind.Completed ? CompletedDescKey : UnclaimedDescKey);
    }
}
