/*
 * Builds the reward popup's object tree in code and stores its parts in the fields that the
 * popup's other code reads. Build sets the tuning first, then adds light, confetti, titles, button
 * and corner displays, and the plane on which chest and rewards stand. BuildTitles lays out four
 * groups of title parts in the same area. Their texts start empty; SetupTitleArea fills them later
 * and picks the groups to show.
 */
namespace Orbolo;

public partial class RewardChestNewPopup
{
    [Template(nameof(RewardChestNewPopup))]
    static GameObject Build() => PopupFrame.BuildBare<RewardChestNewPopup>((popup, root) =>
    {
        popup.tuning = RewardPopupTuning.Shipped;
        popup.backLight = root.RewardLight(-120).gameObject;
        popup.confettiParent = root.Rect("Confetti", 0, 0);
        popup.confettiTemplate = root.RewardConfetti().Off().gameObject;
        popup.BuildTitles(root.Rect("Title", 720, 1280));
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim).gameObject;
        popup.coinStatusBarHandler = root.CoinCounter().OverPageCoins();
        popup.profileBanner = root.ProfileCorner();

        popup.plate = root.RewardPlate().Off().gameObject;

        // Chest place, gift box place and limit count from the middle of this plane, so the chest
        // place at -346 lies at -286 in the root.
        var plane = root.Rect("Rewards", 0, 0).At(0, 60);
        popup.treasureChestPos = plane.Rect("Chest place", 0, 0).At(0, -346);
        popup.giftBoxPos = plane.Rect("Gift box place", 0, 0);
        popup.rewardsBottomLimit = plane.Rect("Limit", 0, 0).At(0, -190);
        popup.rewardChestRoot = plane.Rect("Chest", 0, 0).Scaled(1.35f);
        popup.rewardAnimator = root.RewardFlight();
    });

    void BuildTitles(RectTransform area)
    {
        var words = new TextLook(32, Pal.Cream);
        var heading = TextLook.Title with { Size = 50, Outline = Tone.Yellow };

        // The ribbon is a part of its label, and comes and goes with it.
        var plain = area.Rect("Text only", 720, 1280);
        var ribbon = plain.Ribbon("", Tone.Yellow, 500).At(0, 500);
        ribbon.titleText.With<LinkedObjectActivator>(link => link.linkedObjects = [ribbon.gameObject]);
        // The label switches the ribbon on and off, so it can't stay beneath it: an inactive
        // ribbon would keep its child inactive too. Its place now counts from the group.
        ribbon.titleText.transform.SetParent(plain, keepWorld: false);
        titleOnlyText = new() { root = plain.gameObject, top = ribbon.titleText.At(0, 503), sub = Line(plain, words, 408) };

        var milestone = area.Rect("Milestone", 720, 1280);
        // No top line here, as this style borrows the one of the text only group. The banner, 160
        // high around 385, covers 305 to 465, where that group's own sub line would stand.
        titleMilestone = new() { root = milestone.gameObject, bannerPos = Place(milestone, 385), sub = Line(milestone, words, 285) };

        var banner = area.Rect("With banner", 720, 1280);
        titleWithBanner = new()
        {
            root = banner.gameObject,
            bannerPos = Place(banner, 500),
            top = Line(banner, heading, 373),
            sub = Line(banner, words, 321),
        };

        var withIcon = area.Rect("With icon", 720, 1280);
        titleWithBannerIcon = new()
        {
            root = withIcon.gameObject,
            bannerPos = Place(withIcon, 510),
            icon = withIcon.Icon("icon_trophy", 110).At(0, 380),
            top = Line(withIcon, heading, 295),
            sub = Line(withIcon, words, 244).Sized(660, 76),
        };

        static Label Line(Component group, TextLook look, float y) => group.Label("", look, 660).At(0, y);

        static RectTransform Place(Component group, float y) => group.Rect("Banner", 600, 160).At(0, y);
    }
}
