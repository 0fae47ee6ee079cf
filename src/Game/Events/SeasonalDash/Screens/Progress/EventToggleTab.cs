/*
 * Switches the tab of a stage between locked and open and between resting and chosen. The two
 * pairs are separate, but InitOpenState also clears the choice, so the chosen tab has to be set by
 * UpdateToggleState afterwards.
 */
namespace Orbolo;

/// <summary>The tab of a stage.</summary>
public class EventToggleTab : Component
{
    [Bound] internal Label[] btnText = null!;
    [Bound] internal GameObject lockIcon = null!, inActiveObj = null!, activeObj = null!;
    internal int index;

    public bool IsOpenState { get; private set; }
    public bool IsSelected { get; private set; }

    public void InitOpenState(bool openState)
    {
        IsOpenState = openState;
        lockIcon.SetActive(!openState);
        UpdateToggleState(false);
    }

    public void UpdateToggleState(bool flag)
    {
        IsSelected = flag;
        activeObj.SetActive(flag);
        inActiveObj.SetActive(!flag);
    }

    internal static EventToggleTab Build(Component parent, int index)
    {
        // The middle one of three tabs, index 1, sits at 0 and its neighbours at -204 and 204,
        // which leaves 12 between tabs 192 wide.
        var area = parent.Rect($"Stage {index + 1}", 192, 72).At((index - 1) * 204, 0).Add<Image>().Tinted(Tint.Clear);
        var tab = area.Add<EventToggleTab>();
        var resting = area.Box("button_sky_112", 192, 112).At(0, -28);
        var chosen = area.Box("button_coral_112", 192, 112).At(0, -16);
        tab.index = index;
        tab.inActiveObj = resting.gameObject;
        tab.activeObj = chosen.Off().gameObject;
        tab.btnText =
        [
            resting.Label("", new(28, Pal.White, Outline: Tone.Blue), 120).At(0, 24),
            chosen.Label("", new(34, Pal.White, Outline: Tone.Red), 170).At(0, 20),
        ];
        tab.lockIcon = area.Icon("icon_lock", 44).At(-78, 16).gameObject;
        return tab;
    }

    protected override void OnCreate()
    {
        // Both labels, resting and chosen, get the same words; index counts from zero, so 0 reads
        // Stage 1.
        foreach (var label in btnText)
            label.Write("Stage {0}", index + 1);
    }
}
