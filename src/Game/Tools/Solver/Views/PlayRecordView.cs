/*
 * Shows a small form over PlayRecordManager, which holds the settings and the state of the
 * recording. Build creates the fields and ties their events to the setters, which pass the values
 * on to the manager. The buttons start or stop a recording and then refresh the form.
 */
namespace ZelqModule.CheatPad;

/// <summary>The pad's tab that starts and stops the recording of plays.</summary>
public class PlayRecordView : Component
{
    [Bound] internal TextField sheetName = null!;
    [Bound] internal Toggle autoRunToggle = null!;

    static PlayRecordManager Manager => PlayRecordManager.Instance;

    public bool AutoRun
    {
        set
        {
            Manager.AutoRun = value;
            // Turning it on starts a recording at once, unless one is running or the name is
            // empty.
            if (value && !Manager.IsActive && sheetName.Text != "")
                Manager.StartRecord(sheetName.Text);
        }
    }

    public string SheetName
    {
        set => Manager.SheetName = value;
    }

    /// <summary>
    /// A default name is shown but not saved; the manager's SheetName stays empty until the setter
    /// above runs.
    /// </summary>
    protected override void OnCreate() => sheetName.SetWithoutEvent(Manager.SheetName is "" ? Manager.DefaultSheetName : Manager.SheetName);

    protected override void OnEnable() => UpdateUI();

    public int UpdateUI()
    {
        // The name is locked while recording, since the logger took it at the start.
        sheetName.Interactable = !Manager.IsActive;
        // An event here would run the AutoRun setter, which can start a recording.
        autoRunToggle.SetWithoutEvent(Manager.AutoRun);
        return ZelqConstants.Success;
    }

    public void OnClickStartRecord()
    {
        Manager.StartRecord(sheetName.Text);
        UpdateUI();
    }

    public void OnClickStopRecord()
    {
        Manager.StopRecord();
        UpdateUI();
    }

    [Template(nameof(PlayRecordView))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var scroll = parent.FlatScroll();
        var view = scroll.Add<PlayRecordView>();
        var card = scroll.Content!.FlatCard();
        card.FlatHeading("Record plays", nameof(PlayRecordManager));
        view.sheetName = card.FlatLine("Sheet").FlatField();
        view.sheetName.Ended.Add(name => view.SheetName = name);
        view.autoRunToggle = card.FlatToggle("Start by itself");
        view.autoRunToggle.Changed.Add(isOn => view.AutoRun = isOn);
        var buttons = card.FlatRow();
        buttons.FlatButton("Start", look: FlatLook.Go).OnClick(view.OnClickStartRecord);
        buttons.FlatButton("Stop", look: FlatLook.Destroying).OnClick(view.OnClickStopRecord);
        card.FlatNote("This game hands the recorder no rows yet, so a recording stays empty.", colour: Pal.InkSoft);
        return view;
    });
}
