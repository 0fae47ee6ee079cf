namespace ZelqModule.CheatPad;

/// <summary>
/// A panel of cheats. It builds no controls: it marks properties and methods with <see cref="CheatButtonAttribute"/> and its like,
/// and gets its rows when it is first shown.
/// </summary>
public abstract class CheatElementBase(string title, int groupFlag) : Component, ICheatGroup
{
    [Bound] internal CheatAutoGenerateView autoGenerateView = null!;

    public virtual bool CanFloating => true;

    public int GroupFlag => groupFlag;

    /// <summary>The group's name. A component's own name is that of its object.</summary>
    public string Title => title;

    string ICheatGroup.Name => title;

    public virtual string? GetPathUnderResourcesFolder => title;

    public GameObject SceneObject => gameObject;

    /// <summary>What the code calls it, without the ending that all have.</summary>
    internal string NameInCode => GetType().Name.Replace("CheatElement", "").Replace("Element", "");

    protected override void OnCreate()
    {
        autoGenerateView = Get<CheatAutoGenerateView>()!;
        if (autoGenerateView.TitleText != null)
            autoGenerateView.TitleText.Text = title;
        autoGenerateView.GenerateCheatUIItems(this);
    }

    public virtual int Initialize() => ZelqConstants.Success;

    public virtual void OnActivate()
    {
    }

    public virtual int Activate(int cheatGroupValue)
    {
        var isShown = cheatGroupValue == (int)CheatGroupValue.ShowAll || (cheatGroupValue & GroupFlag) != 0;
        gameObject.SetActive(isShown);
        if (isShown)
            OnActivate();
        return ZelqConstants.Success;
    }

    /// <summary>The template of a panel: a card with its title.</summary>
    protected static GameObject Panel<T>(params string[] notes) where T : CheatElementBase, new() => Flat.Detached(parent =>
    {
        var card = parent.FlatCard().Sized(696, 200);
        card.Add<SizeFitter>().Height = Fit.Preferred;
        var panel = card.Add<T>();
        var view = panel.autoGenerateView = card.Add<CheatAutoGenerateView>();
        view.titleText = card.FlatHeading("", panel.NameInCode);
        view.itemsRoot = card.transform;
        foreach (var note in notes)
            card.FlatNote(note, 20);
        return panel;
    });
}

public sealed class GuideElement() : CheatElementBase("Guide", 0x20000000)
{
    [Template("Guide")]
    static GameObject Build() => Panel<GuideElement>(
        "Choose a panel in the list above. \"Float\" keeps it on the screen while the pad is closed; drag it by its bar.",
        "Under each label stands its name in the code. Values are read when a panel is shown, and a field counts when you leave it.",
        "With cheats on, a cleared level sends no points and no scores to the server. Give them with the panels instead.",
        "The jump of \"Time Utility\" doesn't move the server's clock.",
        "What a cheat refuses, it says in the \"Log\" tab. F1 lists the hot keys.");
}
