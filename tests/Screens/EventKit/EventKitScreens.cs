/*
 * Opens the pages, the start popup and the help popup of the event kit with invented looks,
 * players and texts. Each screen hands Show a function that builds its popup; Show first sets up
 * the canvas, texts and timer that the popup relies on, then registers the function under a name
 * and opens it by that name. Rows fills the ranking for the two pages that have one, from the same
 * list of players that feeds the podium.
 */
namespace Orbolo.Screens;

/// <summary>The event kit with made-up events.</summary>
static class EventKitScreens
{
    static readonly EventLook
        Hall = new("League", KeyColour.Grape, "scene_hall", "event_cup"),
        Meadow = new("Clover Tournament", KeyColour.Leaf, "scene_meadow", "icon_clover"),
        Night = new("Moonlit Harvest", KeyColour.Navy, "scene_night", "event_cup", HasWordmark: true),
        Summit = new("Team Match", KeyColour.Orange, "scene_summit", "event_cup");

    /// <summary>
    /// Must stay sorted from the highest score down: the place in the list is taken as the rank,
    /// nothing sorts it later.
    /// </summary>
    static readonly (string Name, string Face, int Score)[] players =
    [
        ("Juniper7", "lion", 412), ("Bao", "panda", 388), ("Mira", "fox", 351), ("Hazel", "hamster", 290),
        ("Otto5", "dog", 264), ("Willow", "rabbit", 190), ("Tiko22", "tiger", 121), ("mossy", "frog", 80), ("pebble", "koala", 12),
    ];

    [Screen("event-page", Seconds = 2, InAllShapes = true)]
    internal static void Page() => Show("event-page", () => EventFrame.Page<BasePopupHandler>(Hall, (_, page) =>
    {
        page.Hero();
        page.Info();
        page.Timer(nameof(TimerKeys.GemDig));
        page.PlayBar();
        // The list starts with the first player here, as no podium shows the leaders.
        Rows(page.Sheet(top: 484), first: 0);
    }));

    [Screen("event-podium", Seconds = 2, InAllShapes = true)]
    internal static void Podium() => Show("event-podium", () => EventFrame.Page<BasePopupHandler>(Meadow, (_, page) =>
    {
        page.Info();
        page.Timer(nameof(TimerKeys.GemDig));
        page.PlayBar();
        // Zip pairs the steps with the players in order and stops when either runs out, so the
        // first step gets the first player, Juniper7.
        foreach (var (step, player) in page.Stage.Podium(floor: 700, KeyColour.Teal, "icon_clover").Zip(players))
        {
            step.Avatar.Icon("face_frame", 104).Icon("face_" + player.Face, 76);
            step.Name.Text = player.Name;
            step.Score.Text = player.Score.ToString();
            step.Prize.Icon("chest", step.Prize.SizeDelta.X);
        }
        // Goes on with the fourth player, since the first three have their place on the podium.
        Rows(page.Sheet(top: 700), first: 3);
    }));

    [Screen("event-open-page", Seconds = 2, InAllShapes = true)]
    internal static void OpenPage() => Show("event-open-page", () => EventFrame.Page<BasePopupHandler>(Night, (_, page) =>
    {
        page.Hero(y: 420);
        page.Info();
        page.Timer(nameof(TimerKeys.GemDig));
        // The words are also the key for the text, which MadeUpTexts gives back as it is.
        page.Body.Words("Clear levels to win the cup!", 32, Night.Key).FromTop(0, 680);
        page.Foreground("scene_night_foot");
        page.PlayButton();
        page.Head.ConfettiShower();
    }));

    [Screen("event-start", Seconds = 2, InAllShapes = true)]
    internal static void Start() => Show("event-start", () =>
        EventFrame.Start<BasePopupHandler>(Summit, "Clear levels with your team and climb to the top!", (_, start) =>
        {
            start.Info();
            start.Timer(nameof(TimerKeys.GemDig));
        }));

    [Screen("event-help", Seconds = 2, InAllShapes = true)]
    internal static void Help() => Show("event-help", () => EventFrame.Help<SimpleTutorialPopup>(Hall,
    [
        new("icon_bubblecount_L", "Clear levels at the first try"),
        new("list_medal_01", "Collect more medals than your rivals"),
        new("event_cup", "Win the cup!"),
    ]));

    /// <summary>
    /// Adds a card for each player from index first to the end of the list. Ranks count from the
    /// whole list, so with first = 3 the top card says 4.
    /// </summary>
    static void Rows(RectTransform sheet, int first)
    {
        var list = sheet.List(0, 0).Fill(top: 14);
        list.Content!.SetWidth(EventPage.Width);
        for (var i = first; i < players.Length; i++)
        {
            // Mira stands for the player who looks at the page and gets a card of her own kind.
            // She has index 2, so a list that starts at 3 doesn't show it.
            var row = list.Content!.Box(players[i].Name == "Mira" ? "card_mine" : "card", 665, 101);
            // The first three get a medal, with two digits in its name: index 0 gives
            // list_medal_01. From index 3 on the rank is a plain number. Both are held as a
            // Component so that one line can place either.
            Component rank = i < 3 ? row.Picture($"list_medal_{i + 1:00}") : row.Label($"{i + 1}", new(32, Pal.InkSoft), 60);
            rank.At(48, 0, ChildAlign.MiddleLeft);
            row.Icon("face_frame", 76).At(130, 2, ChildAlign.MiddleLeft).Icon("face_" + players[i].Face, 54);
            row.Label("", new(29, Pal.Ink), 240).At(302, 2, ChildAlign.MiddleLeft).Aligned(TextAlign.Left).Text = players[i].Name;
            row.TokenCount("icon_sports_medal", -78, 2, ChildAlign.MiddleRight).Text = players[i].Score.ToString();
        }
    }

    /// <summary>
    /// The order counts: the canvas, the texts and the timer have to be there before the popup
    /// opens, and the name has to be registered before ShowPopup asks for it. As build is passed as
    /// a function, a caller's page isn't built before the setup starts.
    /// </summary>
    static void Show(string name, Func<GameObject> build)
    {
        ScreenContentArea.ApplyTo(UiScreens.Begin().gameObject);
        SharedSideBackground.EnsureExists();
        // The manager is set before Initialize, so that the made-up texts are in place when the
        // localization starts.
        LocalizationHelper.SetManager(new MadeUpTexts());
        LocalizationHelper.Initialize(LocalizationGlobalSetting.CreateForWordsOnly());
        // The pages name this same timer key. 57 hours are 2 days and 9 hours, counted from now,
        // so the time left is about the same on each run.
        LocalTimerManager.SetTimer(TimerKeys.GemDig, DateTimeWrapper.Now.AddHours(57));
        Templates.Register(name, build);
        Scene.ShowPopup(name);
    }

    /// <summary>These events are in no table of texts: every key is its own wording.</summary>
    sealed class MadeUpTexts : BaseLocalizationManager
    {
        public override string? GetString(string key) => key;

        /// <summary>
        /// The key wins even when a default is given, so a text in the picture may be a bare key
        /// where the game would show the default.
        /// </summary>
        public override string? GetString(string key, string? defaultValue) => key;
    }
}
