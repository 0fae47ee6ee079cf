namespace ZelqModule.Utility;

/// <summary>Bends a line of text into an arch.</summary>
public class ArchText : Component
{
    [Bound] internal bool refreshOnUpdate;

    /// <summary>How far the outermost letters turn, in degrees.</summary>
    [Bound] internal float maxAngle = 20;

    [Bound(Optional = true)] internal Label? textComponent;

    protected override void OnStart()
    {
        textComponent = textComponent.Live() ?? Get<Label>();
        if (textComponent != null)
            ArrangeText();
    }

    protected override void OnUpdate()
    {
        if (refreshOnUpdate)
            ArrangeText();
    }

    public int ArrangeText()
    {
        textComponent!.Rebuild();
        Orbolo.ArchText.Bend(textComponent, maxAngle);
        return ZelqConstants.Success;
    }
}
