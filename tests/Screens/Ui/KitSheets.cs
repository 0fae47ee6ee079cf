/*
 * Draws sheets of the kit's buttons, texts and other parts, with their states side by side. Each
 * sheet hands Sheet a function that works in two steps: it builds the parts on the page, then
 * returns an action that presses, disables, fills or shows them. Sheet runs the first step inside
 * a template and the second once the template has been created, so states that need a live object
 * belong in the returned action. Variables captured by that action carry the parts from one step
 * to the other.
 */
namespace Orbolo.Screens;

/// <summary>Every part that the kit builds, in all its states.</summary>
static class KitSheets
{
    /// <summary>Builds a sheet as a template is built; what it answers then brings the parts into their states.</summary>
    static void Sheet(string title, Func<RectTransform, Action> build)
    {
        // Set by the template's builder and called after Create. The call at the end relies on
        // Create having run the builder by then, as act is null until it has.
        Action? act = null;
        new Template(title, () =>
        {
            // The frame of the sheet comes before build, so the parts are drawn above the cream
            // ground, the top bar, the logo and the title.
            var page = GameObject.Rect(title).rect.Fill();
            var cream = page.Rect("Cream").Fill().Add<RoundBox>().Tinted(Pal.Cream);
            cream.Radius = 0;
            cream.FootColor = Pal.CreamDim;
            page.Picture("bar_top").At(0, 0, ChildAlign.UpperCentre);
            page.Picture("logo").Pivot(.5f, .5f).Scaled(.27f).At(130, -46, ChildAlign.UpperLeft);
            page.Label(title, new(28, Pal.White), 300).At(-170, -46, ChildAlign.UpperRight).Aligned(TextAlign.Right);
            // Runs before the loop over the texts, which can only switch off those that build has
            // already made.
            act = build(page);
            // The words on a sheet are no texts of the game.
            foreach (var text in page.AllInChildren<TemplateText>(includeInactive: true))
                text.Enabled = false;
            // Create wants the root object of the template, and here that is the page itself,
            // placed on a fresh white page from UiScreens.Begin.
            return page.gameObject;
        }).Create(UiScreens.Begin("white"));
        act!();
    }

    /// <summary>
    /// Here x is the left edge of the words, not their middle: the label is 300 wide and centred at
    /// x + 150, so an x of -320 makes it span -320 to -20.
    /// </summary>
    static void Head(Transform page, string text, float x, float y) =>
        page.Label(text, TextLook.Label, 300).At(x + 150, y).Aligned(TextAlign.Left);

    [Screen("sheet-buttons", Seconds = .5f)]
    internal static void Buttons() => Sheet("Buttons", page =>
    {
        // Collects buttons while the sheet is built; the action returned at the end goes through
        // both lists. A button added to neither stays in its normal state.
        List<CustomButton> pressed = [], disabled = [];
        (string, Tone)[] looks =
        [
            ("Play", Tone.Green), ("Claim", Tone.Yellow), ("Leave", Tone.Red), ("Invite", Tone.Blue), ("Upgrade", Tone.Purple),
            ("Later", Tone.Plain),
        ];
        foreach (var (head, x) in ((string, float)[])[("Normal", -220), ("Pressed", 0), ("Disabled", 220)])
            page.Label(head, TextLook.Label, 200).At(x, 505);
        for (var i = 0; i < looks.Length; i++)
        {
            // One look fills one row, with the three states in the columns at -220, 0 and 220 that
            // the heads above name. Rows are 88 apart, so the sixth lies at 444 - 5 * 88 = 4,
            // still above the Sizes head at -88.
            var (text, look) = looks[i];
            var y = 444 - i * 88;
            page.Button(text, look, 200, 72).At(-220, y);
            pressed.Add(page.Button(text, look, 200, 72).At(0, y));
            disabled.Add(page.Button(text, look, 200, 72).At(220, y));
        }
        Head(page, "Sizes", -320, -88);
        page.Button("XL 112", width: 300, height: 112).At(-170, -166);
        page.Button("L 88", width: 190).At(99, -166);
        page.Button("S 56", width: 102, height: 56).At(269, -166);
        Head(page, "With an icon", -320, -260);
        page.Button("900", width: 200, icon: "coin").At(-220, -330);
        page.Button("Free", Tone.Purple, 200, icon: "icon_video").At(0, -330);
        disabled.Add(page.Button("3h 05m", Tone.Green, 200, icon: "icon_hourglass").At(220, -330));
        Head(page, "Signs", -320, -404);
        string[] signs = ["close", "pause", "gear", "back", "next", "info", "search", "edit"];
        for (var i = 0; i < signs.Length; i++)
            page.RoundButton(signs[i]).At(-288 + i * 82, -470);
        (string, Tone)[] rounds =
        [
            ("plus", Tone.Green), ("plus", Tone.Green), ("plus", Tone.Green), ("check", Tone.Green),
            ("play", Tone.Yellow), ("close", Tone.Red), ("swap", Tone.Blue), ("lock", Tone.Purple),
        ];
        for (var i = 0; i < rounds.Length; i++)
        {
            var button = page.RoundButton(rounds[i].Item1, rounds[i].Item2).At(-288 + i * 82, -560);
            // The first three entries are the same green plus, so that index 0 shows it normal, 1
            // pressed and 2 disabled. Keep them in front when the list changes.
            if (i == 1) pressed.Add(button);
            if (i == 2) disabled.Add(button);
        }
        return () =>
        {
            // The press is never released, so the buttons stay down for the picture.
            pressed.ForEach(button => button.OnPointerDown(new() { Button = 0 }));
            disabled.ForEach(button => button.Interactable = false);
        };
    });

    [Screen("sheet-texts", Seconds = 1)]
    internal static void Texts() => Sheet("Texts", page =>
    {
        (string, TextLook)[] looks =
        [
            ("Hero 76", TextLook.Hero), ("Title 46", TextLook.Title), ("Number 1,234", TextLook.Number),
            ("Heading 34", TextLook.Heading), ("Body 26", TextLook.Body), ("Label 22", TextLook.Label), ("Small 20", TextLook.Small),
        ];
        var y = 450f;
        foreach (var (text, look) in looks)
        {
            page.Label(text, look, 640).At(0, y);
            // Steps down by the size of the line just drawn, so big looks get more room: a size of
            // 20 moves y by 20 * 1.1 + 22 = 44. What follows the loop is placed from the y it
            // leaves, and moves along when a look is added or resized.
            y -= look.Size * 1.1f + 22;
        }
        var tones = page.Row(24, 700, 60).At(0, y - 10);
        foreach (var tone in (Tone[])[Tone.Green, Tone.Yellow, Tone.Red, Tone.Blue, Tone.Purple])
            tones.Label("Word", TextLook.Title with { Outline = tone }, 110);
        // The same box width is used for two lengths: the first text fits once it is shrunk, the
        // second is still too long at the smallest size and is cut off with dots.
        page.Label("A text that is too long for its box gets smaller", TextLook.Heading, 400).At(0, y - 90);
        page.Label("and one that is far too long for that even when it is as small as texts may ever be ends in dots",
            TextLook.Heading, 400).At(0, y - 140);
        page.Label("Bent into an arch", TextLook.Title, 500).At(0, y - 220).With<ArchText>();
        var card = page.Card(420, 84).At(0, y - 350);
        var name = card.Label("Mira the Golden", TextLook.Heading, 360);
        // The styler fills the card beside the name and doesn't own it, so it gets the label
        // through Initialize in the returned action, before SetDisplay.
        var golden = card.Rect("Golden").Fill().With<GoldenTextStyler>();
        golden.Add<TextAnimation>();
        return () =>
        {
            golden.Initialize(name);
            golden.SetDisplay(true);
        };
    });

    [Screen("sheet-parts", Seconds = 1.5f)]
    internal static void Parts() => Sheet("Parts", page =>
    {
        page.Ribbon("Title", width: 300).Scaled(.72f).At(-170, 472);
        page.Ribbon("Super hard", Tone.Purple, 300).Scaled(.72f).At(170, 472);
        // The gauges, fields, bubbles and coin bar kept in variables here are filled or shown only
        // in the returned action.
        var gauge = page.Gauge(300).At(-170, 380);
        var part = page.PartGauge(300, Tone.Yellow).At(-170, 334);
        var events = page.EventGauge(300, Tone.Blue, 28).At(-170, 294);
        page.Toggle(true).At(64, 374);
        page.Toggle().At(168, 374);
        page.Toggle(true).At(272, 374).Interactable = false;
        foreach (var (text, x) in ((string, float)[])[("On", 64), ("Off", 168), ("Locked", 272)])
            page.Label(text, TextLook.Label, 100).At(x, 326);

        page.TextField("Team name").At(-170, 226);
        var field = page.TextField("", 306).At(170, 226);
        var list = page.List(640, 190).At(0, 2);
        Row(list, "1", "face_panda", "Bao", "412", "card");
        Row(list, "2", "face_fox", "Mira", "398", "card_mine");
        Row(list, "3", "face_owl", "Noor", "377", "card");

        var checkpoints = page.CheckpointGauge(560, Tone.Green).At(0, -140);
        // Checkpoints lie at fractions of the gauge, each with a gift icon made as a child of the
        // gauge. UpdateGaugeImmediate(40, 100) below gives .4, which is past the one at .25 and
        // short of those at .6 and 1.
        checkpoints.checkpoints =
        [
            .. new[] { .25f, .6f, 1 }.Select(at =>
                new CheckpointGauge.Checkpoint(at, Icon: checkpoints.Icon("icon_gift", 56).At(0, 4).Rect)),
        ];
        // Four cells of 132 with three gaps of 18 take 582 of the panel's 640, so all of them stay
        // in one row.
        var grid = page.Panel(640, 186).At(0, -268).Grid(4, 132, 132, 18);
        foreach (var (cell, icon) in ((string, string)[])
        [
            ("cell", "icon_bomb"), ("cell_chosen", "icon_firecracker"), ("cell", "icon_rainbow"), ("cell_locked", "icon_lightning"),
        ])
            grid.Box(cell, 132, 132).Icon(icon, 84).At(0, 4);

        var hint = page.Bubble(310, 92).At(-165, -456);
        var warning = page.Bubble(230, 80).At(190, -456);
        var row = page.Row(20, 680, 40).At(0, -506);
        row.Pill("2d 14h", hasClock: true);
        row.Pill("09:58", Tone.Red, hasClock: true);
        row.Pill("Full");
        row.RedDot();
        row.CountBadge("3");
        row.CountBadge("27");
        row.CountBadge("5", Tone.Blue);
        row.CountBadge("+", Tone.Green);
        var coins = page.CoinBar().At(-200, -576);
        return () =>
        {
            // The Immediate calls set the gauges at once, so the picture doesn't depend on how far
            // a filling animation has come.
            gauge.UpdateGaugeImmediate(62, 100);
            part.SetRatio(.3f);
            events.UpdateGaugeImmediate(8, 10);
            checkpoints.UpdateGaugeImmediate(40, 100);
            checkpoints.UpdateText("");
            field.Text = "Happy Foxes";
            field.Activate();
            // Both bubbles are given 9 as their last argument, well above the sheet's 1.5 seconds.
            hint.Show("Tap an orb below to swap the two.", 9);
            warning.ShowWarning("Not enough coins", TextBubble.Side.Middle, 9);
            coins.SetCoinText(2450);
        };

        // Adds to the list's content, so the order of the calls is the order of the rows. The card
        // name alone marks the player's own row, card_mine.
        static void Row(ScrollView list, string rank, string face, string name, string stars, string card)
        {
            var row = list.Content!.Box(card, 640, 84);
            row.Label(rank, TextLook.Heading with { Size = 28, Colour = Pal.InkSoft }, 60).At(38, 2, ChildAlign.MiddleLeft);
            row.Icon(face, 60).At(104, 2, ChildAlign.MiddleLeft);
            row.Label(name, TextLook.Heading with { Size = 28 }, 300).At(300, 2, ChildAlign.MiddleLeft).Aligned(TextAlign.Left);
            row.Icon("star", 32).At(-95, 2, ChildAlign.MiddleRight);
            row.Label(stars, TextLook.Heading with { Size = 28 }, 60).At(-48, 2, ChildAlign.MiddleRight);
        }
    });
}
