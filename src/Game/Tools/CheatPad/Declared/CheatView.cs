namespace ZelqModule.CheatPad;

/// <summary>One button for each cheat that is declared at the moment when the tab is shown.</summary>
public class CheatView : Component
{
    [Bound] internal Transform cheatParent = null!;

    readonly List<CheatPadButton> buttons = [];

    protected override void OnEnable()
    {
        foreach (var info in CheatManager.Instance.GetCheatInfos())
        {
            if (Pool.GetObject<CheatPadButton>(nameof(CheatPadButton), cheatParent).Live() is not { } button)
                continue;
            button.Initialize(info);
            buttons.Add(button);
        }
    }

    protected override void OnDisable()
    {
        foreach (var button in buttons)
            Pool.ReturnObject(button.gameObject);
        buttons.Clear();
    }
}
