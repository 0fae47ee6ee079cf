/*
 * Builds the chest popup's objects and fills the fields that its other methods use. Build lays out
 * the page, then BuildChests adds the team's badge, the gauge and the chests, and BuildList adds
 * the member table with its divider and the sticky row. The position constants are shared, so the
 * gauge's goals stay under the chests.
 */
namespace ZelqPlatform.BandChest;

partial class BandChestPopup
{
    /// <summary>
    /// GaugeLeft and GaugeWidth also turn a chest's place into a share of the gauge, so moving the
    /// bar moves its goals along with it.
    /// </summary>
    const float SheetTop = 626, ChestY = 540, GaugeY = 590, GaugeLeft = -332, GaugeWidth = 560;

    /// <summary>
    /// In the order of the chest numbers, from left to right and growing in size. The claims use
    /// the same order as the index into rewardsInPopup.
    /// </summary>
    static readonly (float X, float Size)[] ChestPlaces = [(-236, 156), (-22, 194), (218, 236)];

    [Template(nameof(BandChestPopup))]
    static GameObject Build() => EventFrame.Page<BandChestPopup>(BandChestLook.Look, (popup, page) =>
    {
        page.Info().OnClick(popup.OnClickBandChestInfo);
        popup.exitBtn = page.TakeClose().OnClick(popup.OnClickQuitButton);
        popup.timer = page.Timer().AsContestTimer<BandChestTimer>();
        var sheet = page.Sheet(SheetTop);
        var bar = page.Bar();
        popup.playBtn = bar.PlayButton().OnClick(popup.OnClickPlay);
        // Starts hidden beside the Play button; ClaimAll hides it again once it is tapped.
        popup.claimBtn = bar.PlayButton("Claim").OnClick(popup.OnClickOpen).Off();

        var scene = page.Body.Rect("Team").Fill();
        var list = sheet.Rect("List").Fill(top: 18);
        popup.popupRoot = scene.gameObject;
        popup.listRoot = list.gameObject;
        popup.loadingLabel = sheet.Buffering();
        popup.loadFailUI = sheet.OfflineNotice().Root.Off().gameObject;
        BuildChests(popup, scene);
        BuildList(popup, list);
    });

    static void BuildChests(BandChestPopup popup, RectTransform scene)
    {
        popup.badgeImage = scene.Icon("img_teamBadge_empty", 96).FromTop(-114, 238);
        popup.teamNameLabel = scene.Words("", 34, KeyColour.Grape, 230).AsTyped().FromTop(59, 212);
        var count = scene.Box("toast", 196, 48).FromTop(56, 262);
        count.Icon(BandChestLook.Lantern, 58).At(4, -2, ChildAlign.MiddleLeft);
        popup.gauge = scene.Add<GaugeWithText>();
        popup.gauge.gaugeText = count.Label("", new(28, Pal.White), 150).At(12, 0);
        // Placed by its centre: -332 + 560 / 2 = -52, so the bar reaches from -332 to 228.
        popup.gauge.bar = scene.PartGauge(GaugeWidth, Tone.Green, 32).FromTop(GaugeLeft + GaugeWidth / 2, GaugeY);
        // The share of the bar at which each chest stands: (-236 + 332) / 560 is about 0.17, the
        // next about 0.55 and the last about 0.98.
        popup.gauge.goalFills = [.. ChestPlaces.Select(place => (place.X - GaugeLeft) / GaugeWidth)];

        popup.rewardsInPopup =
        [
            .. ChestPlaces.Select((place, i) =>
                BandChestRewardInPopup.Build(scene, i + 1, place.Size, ChestY - GaugeY).FromTop(place.X, ChestY)),
        ];
        // Each text hangs on its chest's goalScore, so the chests must have been built before.
        popup.goalTexts = [.. popup.rewardsInPopup.Select(chest => chest.goalScore.rect.Label("", new(27, Pal.White), 76))];

        var curtain = scene.Box("toast", 620, 96).FromTop(0, 460).Named("Curtain").Off();
        popup.rewardCurtain = curtain.gameObject;
        popup.rewardCurtainText = curtain.Label("", new(32, Pal.White), 570);
    }

    static void BuildList(BandChestPopup popup, RectTransform list)
    {
        var parts = list.RankList();
        popup.tableView = parts.Table;
        popup.myRankItemRootTop = parts.Top;
        popup.myRankItemRoot = parts.Bottom;
        popup.shade = parts.Shade;
        // Lies in the table's content like the pooled rows, but is created once and stays hidden
        // until GetRow returns it.
        popup.divideLine = parts.Table.Content!.Rect("Divider", ListLayout.ItemWidth, ListLayout.DivideLineHeight).Off();
        popup.divideLine.Label("No lanterns yet", TextLook.Label, 400);
        // Created inactive under the bottom root. While scrolling, PinTo is given both roots and
        // the edge the player's row has passed.
        popup.myRankItemSticky = Templates.Get(nameof(BandChestUserListItem))!.Create<BandChestUserListItem>(parts.Bottom, active: false);
        popup.showTeamBubble = list.Bubble<BandChestHoverBubble>("View Profile");
    }
}
