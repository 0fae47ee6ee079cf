/*
 * Makes a declared cheat pressable: Initialize labels the button and keeps a call to the cheat's
 * method, OnClick makes that call, and disabling the component drops it, after which a press does
 * nothing until Initialize runs again.
 */
namespace ZelqModule.CheatPad;

/// <summary>The button of a declared cheat.</summary>
public class CheatPadButton : CheatPadElement
{
    [Bound] internal Button button = null!;
    [Bound] internal Label buttonName = null!;

    Action? run;

    public override bool Interactable { get => button.Interactable; set => button.Interactable = value; }

    public int Initialize(CheatInfo info)
    {
        transform.LocalScale = Vector3.One;
        buttonName.Text = info.attribute.ButtonName;
        // Null stands for an empty argument list, so the method must take no parameters.
        run += () => info.method.Invoke(info.caller, null);
        return ZelqConstants.Success;
    }

    protected override void OnDisable() => run = null;

    internal void OnClick() => run?.Invoke();

    [Template(nameof(CheatPadButton))]
    static GameObject Build() => Flat.Detached(static parent => parent.PadButton(""));
}
