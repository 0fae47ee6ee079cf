/*
 * Builds the log view's object tree in code and wires its widgets to the view's methods. Build
 * adds the view component first, because the later steps store the widgets they make in its
 * fields. BuildControls makes the search, filter and paging rows above the table; BuildDetail and
 * BuildOptions make two panels that fill the view and start switched off. Most handlers ignore the
 * event's argument and read the widget themselves.
 */
namespace ZelqModule.CheatPadConsoleLogExtension;

partial class ConsoleLogCheatView
{
    [Template(nameof(ConsoleLogCheatView))]
    static GameObject Build()
    {
        const float controlsHeight = 222;
        var view = GameObject.Rect(nameof(ConsoleLogCheatView)).Add<ConsoleLogCheatView>().Sized(696, 1100);
        view.BuildControls(view.FlatCard().AlongTop(controlsHeight));
        // The table starts one gap below the controls, so its top follows controlsHeight when a
        // row is added to the card.
        view.tableView = view.Table(696, 600, spacing: 3).Fill(top: controlsHeight + Flat.Gap);
        // MakeRow parents new rows to this, so it has to be the table's scrolled content.
        view.logDrawerParent = view.tableView.Content!;
        view.BuildDetail();
        view.BuildOptions();
        return view.gameObject;
    }

    void BuildControls(Component card)
    {
        var search = card.FlatRow();
        searchWindow = search.FlatField(hint: "Search").Named("Search");
        // Typing only stores the word. The query runs on submit or on Find, so a long log isn't
        // searched on each keystroke.
        searchWindow.Changed.Add(_ => OnChangeSearchWindow());
        searchWindow.Submitted.Add(_ => ReQueryLogs());
        search.FlatSign("search", FlatLook.Plain).Named("Find").OnClick(() => ReQueryLogs());
        search.FlatSign("close", FlatLook.Plain).Named("Clear search").OnClick(ClearSearchWindow);
        searchModeToggle = search.FlatToggle("Stack traces", width: 160);
        searchModeToggle.Changed.Add(_ => OnChangeSearchMode());

        var hiding = card.FlatRow(36);
        hiding.FlatText("Hide", width: 60);
        ignoreInfoToggle = hiding.FlatToggle("Info");
        ignoreWarningToggle = hiding.FlatToggle("Warning");
        ignoreErrorToggle = hiding.FlatToggle("Error");
        ignorePlatformToggle = hiding.FlatToggle("Platform");
        // Filters reads the toggle fields when it is called, so the four toggles must be assigned
        // before this loop. Each handler captures its own flag.
        foreach (var (toggle, flag) in Filters)
            toggle.Changed.Add(isOn => OnChangeFilter(flag, isOn));

        var showing = card.FlatRow();
        showing.FlatButton("All").OnClick(() => ShowAllLog());
        showing.FlatButton("Errors only").OnClick(() => ShowErrorLog());
        showing.FlatButton("Options").OnClick(OpenOption);

        var paging = card.FlatRow();
        // Left without options here; InitializeAsync fills them from the DrawMode names.
        drawModeDropdown = paging.FlatDropdown(width: 217);
        drawModeDropdown.Changed.Add(OnChangeDrawMode);
        paging.FlatSign("back", FlatLook.Plain).OnClick(() => ShowPrevInfo());
        pageInfoText = paging.FlatText("").Aligned(TextAlign.Centre);
        paging.FlatSign("next", FlatLook.Plain).OnClick(() => ShowNextInfo());
    }

    void BuildDetail()
    {
        detailLogBg = this.FlatBox(ColorBlack).Fill().Named("Detail").Off();
        // The panel is opened and closed through this object, which carries the background box, so
        // text and buttons go with it.
        detailLoggerRoot = detailLogBg.gameObject;
        var buttons = detailLogBg.FlatRow().AlongTop(Flat.RowHeight, below: 16, margin: 16);
        buttons.FlatButton("Copy").OnClick(CopyDetailLog);
        buttons.FlatButton("Light or dark").OnClick(ChangeDetailLogColorMode);
        buttons.FlatButton("Back").OnClick(() => detailLoggerRoot.SetActive(false));
        detailLogDesc = detailLogBg.FlatScroll().Fill(16, 16, 16, 72).Content!.FlatNote("", 16);
        // A logged message may hold angle brackets of its own; with tags unread they are shown as
        // they were written.
        detailLogDesc.ReadsTags = false;
    }

    void BuildOptions()
    {
        var card = this.FlatCard().Fill().Named("Options panel").Off();
        // OpenOption switches this object on and Back switches it off; it doesn't touch the
        // logger.
        optionRoot = card.gameObject;
        card.FlatHeading("Options", nameof(ConsoleLogger));
        var capture = card.FlatRow();
        onOffToggle = capture.FlatToggle("Capture");
        // Registered like the sliders' handlers below: each reads its widget's current value, so
        // the value passed is dropped.
        onOffToggle.Changed.Add(_ => OnChangeOnOffToggle());
        onOffText = capture.FlatText("");
        (maxLogCountSlider, maxLogCountText) = card.FlatLine("Records kept").FlatSliderWithValue(0, 10_000);
        maxLogCountSlider.Changed.Add(_ => OnChangeMaxLogCount());
        (maxErrorLogCountSlider, maxErrorLogCountText) = card.FlatLine("Errors protected").FlatSliderWithValue(0, 2000);
        maxErrorLogCountSlider.Changed.Add(_ => OnChangeErrorLogCount());
        logCountText = card.FlatText("");
        var buttons = card.FlatRow();
        // Keeps the errors but takes effect at once, without a question; the button beside it
        // drops them too.
        buttons.FlatButton("Clear all but errors", look: FlatLook.Destroying).OnClick(ClearNormalLog);
        buttons.FlatButton("Clear all", look: FlatLook.Destroying).OnClick(ClearAllLog);
        buttons.FlatButton("Back").OnClick(() => optionRoot.SetActive(false));
    }
}
