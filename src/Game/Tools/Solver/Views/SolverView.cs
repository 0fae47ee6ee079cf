/*
 * Gathers the settings of a solver run from the pad's controls, hands them to SolverManager and
 * locks the controls while a run is active. Build makes the controls and ties them to the view,
 * and OnCreate lists the ones to be saved and locked. OnClickSolve saves them, starts the run and
 * raises JobNumber; OnClickStop ends the run. Both clicks, OnEnable and the manager's
 * SolverHandlerStopped event go through UpdateUI, which reads IsActive afresh, so the view keeps
 * no running flag of its own.
 */
namespace ZelqModule.CheatPad;

/// <summary>The pad's tab that starts and stops a run of the solver. Its controls remember their values.</summary>
public class SolverView : Component
{
    const string JobNumberKey = "SolverJobNumber";

    [Bound] internal SheetNameHandler sheetNameHandler = null!;
    [Bound] internal CheatPadInputField customLabel = null!, operatorName = null!, levels = null!;
    [Bound] internal CheatPadToggle randomMode = null!;
    [Bound] internal CheatPadSliderField randomModeCount = null!;
    [Bound] internal CheatPadToggle advanceAfterWinning = null!;
    [Bound] internal CheatPadInputField playCountText = null!;
    [Bound] internal CheatPadSliderField allowedMoveMultiplier = null!;
    [Bound] internal Button solveButton = null!, stopButton = null!;

    /// <summary>
    /// OnClickSolve saves these and UpdateUI locks them. A control left out of the list is neither
    /// saved there nor locked during a run.
    /// </summary>
    List<CheatPadElement> elements = [];

    /// <summary>Counts the runs, so that each has a sheet of its own.</summary>
    public static int JobNumber
    {
        get => Preferences.GetInt(JobNumberKey, 1);
        set => Preferences.SetInt(JobNumberKey, value);
    }

    protected override void OnCreate() =>
        elements = [customLabel, operatorName, levels, randomMode, randomModeCount, advanceAfterWinning, playCountText,
            allowedMoveMultiplier];

    protected override void OnEnable()
    {
        // The event is static, so OnDisable has to take the handler off again, or a view that is
        // off would still be called. A run may have begun or ended in the meantime, hence the
        // UpdateUI straight after.
        SolverManager.SolverHandlerStopped += OnStopped;
        UpdateUI();
        // Only an empty field is filled, so a typed choice stays. With a last level index of 250
        // the text becomes "1-250".
        if (levels.Text == "")
            levels.Text = $"1-{SolverManager.Instance.GetLastLevelIndex()}";
    }

    protected override void OnDisable() => SolverManager.SolverHandlerStopped -= OnStopped;

    void OnStopped() => UpdateUI();

    public int UpdateUI()
    {
        var isActive = SolverManager.Instance.IsActive;
        elements.ForEach(element => element.Interactable = !isActive);
        solveButton.Interactable = !isActive;
        stopButton.Interactable = isActive;
        return ZelqConstants.Success;
    }

    public void OnClickSolve()
    {
        elements.ForEach(static element => element.Save());
        Preferences.Save();
        // Text that is no whole number, an empty field included, counts as 1 play; "3" gives 3.
        var playCount = int.TryParse(playCountText.Text, out var count) ? count : 1;
        SolverManager.Instance.StartSolver(new SolverSetting(
            sheetNameHandler.GetSheetName(), levels.Text, randomMode.IsOn, (int)randomModeCount.Value, advanceAfterWinning.IsOn, playCount,
            allowedMoveMultiplier.Value));
        // Raised only once StartSolver has returned, so whatever reads the number during the start
        // still gets this run's, and a start that throws uses none up.
        JobNumber++;
        UpdateUI();
    }

    public void OnClickStop()
    {
        SolverManager.Instance.StopSolver();
        UpdateUI();
    }

    public void OnChangedTimeScale(float timeScale) => Time.Scale = timeScale;

    [Template(nameof(SolverView))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var scroll = parent.FlatScroll();
        var view = scroll.Add<SolverView>();
        view.sheetNameHandler = SheetNameHandler.Build(scroll.Content!.FlatCard());
        // The name handler owns these two inputs. The view holds the same objects so that they are
        // saved and locked with the rest.
        view.customLabel = view.sheetNameHandler.customLabel;
        view.operatorName = view.sheetNameHandler.operatorName;

        var card = scroll.Content!.FlatCard();
        card.FlatHeading("Run", nameof(SolverManager));
        view.levels = card.PadInput("Levels, such as 5,1-3,10-", "Solver.Levels");
        view.randomMode = card.PadToggle("Only some, by chance", "Solver.RandomMode");
        view.randomModeCount = card.PadSlider("How many", "Solver.RandomModeCount", 1, 100, 10, isInteger: true);
        view.advanceAfterWinning = card.PadToggle("Go on after a win", "Solver.AdvanceAfterWinning");
        view.playCountText = card.PadInput("Plays of each level", "Solver.PlayCount", "1");
        view.allowedMoveMultiplier = card.PadSlider("Moves", "Solver.MoveMultiplier", 1, 5, 2);
        // The speed slider isn't in elements, so it can still be moved during a run.
        card.PadSlider("Speed", key: null, 1, 10, 1, isInteger: true).slider.Changed.Add(view.OnChangedTimeScale);
        var buttons = card.FlatRow();
        view.solveButton = buttons.FlatButton("Solve", look: FlatLook.Go).OnClick(view.OnClickSolve);
        view.stopButton = buttons.FlatButton("Stop", look: FlatLook.Destroying).OnClick(view.OnClickStop);
        return view;
    });
}
