/*
 * Builds the ranking page and fills the bound fields that the popup's other methods use. Build
 * makes the header, podium, list and offline notice, and calls BuildScenery for the background
 * layers that the season's look later switches and paints.
 */
namespace ZelqPlatform.VantrelRush.Template;

partial class SeasonalRushProgressPopup
{
    /// <summary>
    /// The height at which the podium's stage ends and the list's sheet begins.
    /// </summary>
    const float Floor = 700;

    [Template(nameof(SeasonalRushProgressPopup))]
    static GameObject Build() => EventFrame.Page<SeasonalRushProgressPopup>(SeasonalRushLook.Look, (popup, page) =>
    {
        SeasonalRushRibbon.AddTo(page.Title);
        popup.btnInfo = page.Info();
        popup.btnClose = page.TakeClose();
        popup.btnPlay = page.PlayBar();
        popup.btnPlayText = popup.btnPlay.GetInChildren<Label>(includeInactive: true)!;

        popup.timer = page.Timer(x: 72).AsContestTimer();
        popup.timerBg = popup.timer.Get<Image>()!;
        popup.roundNumText = page.Head.Pill("");
        popup.roundInfo = popup.roundNumText.transform.Parent!.FromTop(-72, 146).gameObject;
        var result = page.Head.Box("toast", 560, 54).FromTop(0, 206).Named("Result");
        popup.descText = result.Label("", new(27, Pal.White), 520);

        BuildScenery(popup, page);
        var podium = page.Stage.Rect("Podium area").Fill();
        popup.podiumAreaObj = podium.gameObject;
        var sheet = page.Sheet(Floor);
        popup.leaderboardBg = sheet.Parent!.FindChild("Sheet")!.Get<Image>()!;
        var list = sheet.Rect("List").Fill(top: 16);
        popup.podiumHandler = SeasonalRushPodiumHandler.Build(podium, Floor, list);

        var (offline, offlineText) = sheet.OfflineNotice();
        // ShowOffline relies on this order: index 0 is the list it hides, index 1 the notice it
        // shows. The notice starts switched off.
        popup.bottomObj = [list.gameObject, offline.Off().gameObject];
        popup.noConnectText = [offlineText];
        popup.rankEffect = page.Body.ConfettiShower().Off().gameObject;
    });

    static void BuildScenery(SeasonalRushProgressPopup popup, EventPage page)
    {
        popup.mainBg = page.Scene;
        // With y as each layer's centre, Top spans 0 to 700, Group 400 to 700 and Bottom 700 to
        // 1500, so they meet at Floor.
        popup.topBg = Layer(page.Stage, "Top", Floor / 2, Floor).Off();
        // The parent is switched off, not the group itself, which is why the popup shows and hides
        // the parent.
        popup.bgGroups = [Layer(page.Stage.Rect("Groups").Fill().Off(), "Group", Floor - 150, 300)];
        popup.bottomBg = Layer(page.Stage, "Bottom", Floor + 400, 800);
        popup.bottomBg.Enabled = false;
        popup.confettiParent = page.Stage.Rect("Falling tokens", 0, 0).FromTop(0, -30);
        page.Hero(y: 346, size: 270).AsToken(isLarge: true);

        static Image Layer(Component parent, string name, float y, float height) =>
            parent.Rect(name, ScreenContentArea.MaximumWidth, height).FromTop(0, y).Add<Image>();
    }
}
