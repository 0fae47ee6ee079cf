/*
 * Builds the first cheat tab in code. Build puts CheatView and the event handler on one scroll and
 * then calls the section methods in the order in which their cards appear. The sections share two
 * fields: card is the card being filled, and row is where Button puts the next button. Card starts
 * a card with a heading and an empty row, and Row starts another one below, so a section has to
 * call Card before it adds anything.
 */
using System.Runtime.CompilerServices;

namespace Orbolo;

/// <summary>The first "Cheat" tab: the buttons that the page and its popups declare, then the game's own controls.</summary>
sealed class CheatViewTemplate(RectTransform column, CheatViewEventHandler cheats)
{
    /// <summary>
    /// The ids go to the handlers unchanged and also appear in the texts of the buttons.
    /// </summary>
    static readonly string[] PlayBoosters = ["fire", "beam", "rainbow", "lightning"];
    static readonly string[] ReadyBoosters = ["magicbomb", "waterballoon", "tripleswap"];

    /// <summary>
    /// Null until the first Card call, which sets both.
    /// </summary>
    Component card = null!, row = null!;

    [Template(nameof(CheatView))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var scroll = parent.FlatScroll(spacing: 12);
        var view = scroll.Add<CheatView>();
        // The handler is added before any section runs, because the buttons bind to its methods.
        var template = new CheatViewTemplate(scroll.Content!, scroll.Add<CheatViewEventHandler>());
        view.cheatParent = template.Game();
        template.Items();
        template.Events();
        template.Board();
        template.Device();
        return view;
    });

    /// <summary>Answers where the declared buttons go.</summary>
    Transform Game()
    {
        Card("Game");
        Button("Level editor", cheats.OnClickLevelEditor);
        Button("Report texts", cheats.OnClickLocalizationTextReportMode);
        card.FlatLine("Language").FlatDropdown().Named("Language").Add<LanguageDropdown>();
        card.FlatLine("Set of levels").FlatDropdown().Named("Data set").Add<DatasetDropdown>();
        card.FlatLine("Show on the map").FlatDropdown().Named("Go to level").Add<GoToLevelDropdown>();
        var branch = card.FlatLine("Branch of remote levels").FlatField().Named("Branch");
        // The handler sits on the very field that it reads, so it is given a reference to its own
        // object.
        branch.Add<RemoteBranchInputHandler>().branchInputField = branch;
        // Three toggles to a row: 7 keys would make rows of 3, 3 and 1.
        foreach (var keys in CustomCheatPadToggle.Settings.Keys.Chunk(3))
        {
            row = card.FlatRow(36);
            foreach (var key in keys)
                row.FlatToggle(key, width: 216).Add<CustomCheatPadToggle>();
        }
        // Starts at 1, the normal speed, whatever the time scale is when the tab is built.
        card.FlatLine("Speed, 0.1 to 10").FlatSlider(.1f, 10, 1).Changed.Add(cheats.OnTimeScaleSliderValueChanged);
        // Up to here row may still be the last row of toggles, so without a new one the speed
        // buttons would land among them, above the slider.
        Row();
        Button("Slower", cheats.Slow);
        Button("Faster", cheats.Quick);
        return card.transform;
    }

    void Items()
    {
        Card("Items");
        Button("+5000 coins", cheats.OnClickGetCoinTest);
        Button("+3 changes of name", cheats.OnClickResetChangingNameChance);
        Row();
        // Passes the method's name itself, since the text captured from a lambda would include its
        // arguments, as in "GetItem(id)". Each pass of the loop has its own id, so each button
        // keeps the right one.
        foreach (var id in PlayBoosters)
            Button($"+5 {id}", () => cheats.OnClickGetItem(id), nameof(cheats.OnClickGetItem));
        Row();
        foreach (var id in ReadyBoosters)
            Button($"+5 {id}", () => cheats.OnClickGetItem(id), nameof(cheats.OnClickGetItem));
        Row();
        foreach (var id in ReadyBoosters)
            Button($"1 hour of {id}", () => cheats.OnClickGetInfItem(RewardInfo.InfinitePrefix + id), nameof(cheats.OnClickGetInfItem));
        Row();
        foreach (var count in (int[])[1, 10])
            Button($"Super beam: {count} a win", () => cheats.SetSuperBoosterKeyCount(count), nameof(cheats.SetSuperBoosterKeyCount));
    }

    void Events()
    {
        Card("Events");
        Button("Sprint Cup +1", cheats.OnClickWeekendRacePoint);
        Button("Twinkle Trophy +1", cheats.OnClickStarRacePoint);
        Button("Team chest +50", cheats.BandChestPoint50);
        Row();
        // Passes 9 because SubmitLeaguePoint counts one more point for the submission: 9 + 1 = 10.
        // The rush button beside it passes the full 10.
        Button("League +10", () => cheats.OnClickLeaguePoint(9), nameof(cheats.OnClickLeaguePoint));
        Button("Rush +10", () => cheats.OnClickAddSeasonalRushPoint(10), nameof(cheats.OnClickAddSeasonalRushPoint));
        Button("Welcome back", cheats.OnClickIgnoreWelcomeBack);
        Row();
        Button("Collect +1000", cheats.OnClickCollectEvent);
        Button("Collect this step", cheats.OnClickCollectEventCurStepClear);
        Button("Collect all steps", cheats.OnClickCollectEventAllClear);
        Row();
        // The handler fills its field with text when it is enabled, so the field must be assigned
        // before then.
        cheats.seasonalDashCheatHandler = row.Add<SeasonalDashCheatHandler>();
        cheats.seasonalDashCheatHandler.addSeasonalDashPoint = row.FlatField(height: Flat.ButtonHeight).Named("Dash levels");
        Button("Add to the dash", cheats.OnClickAddSeasonalDashPoints);
        Button("Reset the dash", cheats.OnClickResetSeasonalDash);
    }

    void Board()
    {
        Card("Board");
        Button("Texts on bubbles", cheats.OnClickActiveDebugText);
        Button("Random bubbles", cheats.OnClickToggleRandBubble);
        Row();
        Button("Colour groups", cheats.OnClickToggleColorGroup);
        Button("Show colour groups", cheats.OnClickToggleColorGroupGizmo);
        // One handler holds both sets of fields, each in the order bottom, middle, top.
        var rates = card.Add<RandomBubbleCheatHandler>();
        rates.inputField_startRate = Zones("Start %: bottom, middle, top");
        rates.inputField_reduceRate = Zones("Less % for each bubble");
        // The row made by Card lies above the two lines of fields. A new one puts the button below
        // them.
        Row();
        Button("Set these rates", rates.SetRandomBubbleRate);
    }

    void Device()
    {
        Card("Device");
        Button("Notify in 5 s", cheats.OnClickNotificationTest);
        Button("Register pushes", cheats.OnClickPushRegisterAll);
        Button("Unregister pushes", cheats.OnClickPushUnregisterAll);
        // Kept apart from row, which stays the place for buttons. The Row call below then starts
        // under the counts.
        var videos = card.FlatRow(30);
        cheats.videoStateText = videos.FlatText("Dummy videos, and those to go on");
        cheats.dummyVideoTodayCountText = videos.FlatText("");
        Row();
        Button("Reset these counts", cheats.OnClickResetDummyVideoWatchCount);
        Button("A video has failed", cheats.VideoFailRewardPopupTest);
        Row();
        Button("Low quality", cheats.OnClickSetLowQuality);
        Button("Usual quality", cheats.OnClickSetDefaultQuality);
        Row();
        Button("Hang for 30 s", cheats.ANRTest).Colours = FlatLook.Destroying;
        Button("Throw", cheats.비정상종료Test).Colours = FlatLook.Destroying;
        Button("Delete the account", cheats.OnClickDeleteAccount).Colours = FlatLook.Destroying;
    }

    void Card(string title)
    {
        card = column.FlatCard();
        card.FlatHeading(title);
        // Gives each card a row at once, so Button can follow without a call to Row.
        Row();
    }

    void Row() => row = card.FlatRow(Flat.ButtonHeight);

    /// <summary>
    /// By default code is the source text of the action. "cheats.OnClickLevelEditor" loses
    /// everything up to its first dot and then "OnClick", leaving "LevelEditor". Text without a
    /// dot, such as a nameof, is kept from the start, because IndexOf gives -1 and the slice begins
    /// at 0.
    /// </summary>
    FlatButton Button(string text, Action action, [CallerArgumentExpression(nameof(action))] string code = "") =>
        row.FlatButton(text, code[(code.IndexOf('.') + 1)..].Replace("OnClick", "")).OnClick(action);

    TextField[] Zones(string label)
    {
        var fields = card.FlatLine(label).FlatRow();
        // From left to right, which is also the order of the array that the rates handler gets.
        return [fields.FlatField(), fields.FlatField(), fields.FlatField()];
    }
}
