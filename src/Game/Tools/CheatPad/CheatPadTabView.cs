namespace ZelqModule.CheatPad;

/// <summary>One tab in the pad's row.</summary>
public class CheatPadTabView : Component
{
    [Bound] internal Label titleText = null!;
    [Bound] internal ToggleActivator toggleActivator = null!;
    [Bound] internal Toggle toggle = null!;

    public int Init(string title, GameObject activatorTarget, ToggleGroup toggleGroup, bool isOn)
    {
        titleText.Text = title;
        toggleActivator.activationObject = activatorTarget;

        // A tab from the pool may still be on, and in its group.
        toggle.Group = null;
        toggle.SetWithoutEvent(false);
        toggle.Group = toggleGroup;
        toggle.IsChecked = isOn;
        transform.LocalScale = Vector3.One;
        return ZelqConstants.Success;
    }

    [Template(nameof(CheatPadTabView))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var toggle = parent.FlatTab("", Pal.LagoonDeep, Pal.White);
        toggle.Mark!.transform.FlatBox(Flat.Honey).Fill(10, 12, 10, 42);
        var tab = toggle.Add<CheatPadTabView>();
        tab.toggle = toggle;
        tab.titleText = ((FlatTab)toggle).title;
        tab.toggleActivator = toggle.Add<ToggleActivator>();
        return tab;
    });
}

/// <summary>Shows an object while the toggle beside it is on.</summary>
public class ToggleActivator : Component
{
    internal GameObject? activationObject;

    protected override void OnCreate()
    {
        var toggle = Get<Toggle>()!;
        toggle.Changed.Remove(OnValueChanged);
        toggle.Changed.Add(OnValueChanged);
        OnValueChanged(toggle.IsChecked);
    }

    public void OnValueChanged(bool changed) => activationObject.Live()?.SetActive(changed);
}

/// <summary>Keeps its object when the scene changes.</summary>
public class PreserveObject : Component
{
    protected override void OnCreate() => gameObject.KeepAcrossScenes();
}
