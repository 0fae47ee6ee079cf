/*
 * Builds a sheet name from four input fields and shows it in a label, which is also where
 * GetSheetName reads it. Ending an edit rebuilds the label; an edited job number is first stored
 * in SolverView. Build creates the fields and connects these events.
 */
namespace ZelqModule.CheatPad;

/// <summary>Puts the name of a run's sheet together: date#job&amp;label@operator.</summary>
public class SheetNameHandler : Component
{
    [Bound] internal Label sheetName = null!;
    [Bound] internal TextField date = null!, jobNumber = null!;
    [Bound] internal CheatPadInputField customLabel = null!, operatorName = null!;

    /// <summary>
    /// Set once on creation, so the date doesn't move on by itself at midnight; it can be edited.
    /// </summary>
    protected override void OnCreate() => date.Text = $"{Time.LocalNow:yyyyMMdd}";

    /// <summary>A frame later the stored label and name are there.</summary>
    protected override void OnEnable()
    {
        jobNumber.Text = $"{SolverView.JobNumber}";
        TaskManager.DoNextFrame(() => UpdateSheetName());
    }

    public string GetSheetName() => sheetName.Text;

    public void OnEndEdit() => UpdateSheetName();

    public void OnEndEditJobNumber()
    {
        UpdateJobNumber();
        UpdateSheetName();
    }

    public int UpdateSheetName()
    {
        // Job 42 with the label "daily" and the operator "bot" gives a name that ends in
        // "#42&daily@bot".
        sheetName.Text = $"{date.Text}#{jobNumber.Text}&{customLabel.Text}@{operatorName.Text}";
        return ZelqConstants.Success;
    }

    public int UpdateJobNumber()
    {
        // Text that is no whole number leaves the stored job number as it was.
        if (int.TryParse(jobNumber.Text, out var number))
            SolverView.JobNumber = number;
        return ZelqConstants.Success;
    }

    internal static SheetNameHandler Build(Component card)
    {
        var handler = card.Add<SheetNameHandler>();
        card.FlatHeading("Sheet", nameof(SheetNameHandler));
        handler.sheetName = card.FlatText("", colour: Pal.Lagoon);
        handler.date = card.FlatLine("Date").FlatField();
        handler.jobNumber = card.FlatLine("Job").FlatField();
        handler.customLabel = card.PadInput("Label", "Solver.CustomLabel");
        handler.operatorName = card.PadInput("Operator", "Solver.OperatorName");
        handler.jobNumber.Ended.Add(_ => handler.OnEndEditJobNumber());
        // Ending an edit in these three just rebuilds the name, whereas the job number above has
        // to be stored as well.
        foreach (var field in (TextField[])[handler.date, handler.customLabel.inputField, handler.operatorName.inputField])
            field.Ended.Add(_ => handler.OnEndEdit());
        return handler;
    }
}
