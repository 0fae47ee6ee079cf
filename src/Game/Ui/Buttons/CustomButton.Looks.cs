namespace Orbolo;

// Labels and picture follow the state.
public abstract partial class CustomButton
{
    /// <summary>Objects whose names begin with this keep their own looks.</summary>
    const string Ignored = "[ignore]";

    [Bound(Optional = true)] internal List<Label>? targetTexts;
    [Bound(Optional = true)] internal Material? normalFontMaterial, disabledFontMaterial, disabledImageMaterial;

    /// <summary>What labels are written with while the button can be used; empty to leave them alone.</summary>
    protected abstract string NormalFontMaterialName { get; }

    protected virtual string DisabledFontMaterialName => "MikadoBold_Normal_Gray_Outline_Shadow_Thick";

    public Material? NormalFontMaterial => normalFontMaterial ??= Assets.Load<Material>(NormalFontMaterialName);

    public Material? DisabledFontMaterial => disabledFontMaterial ??= Assets.Load<Material>(DisabledFontMaterialName);

    public Material? DisabledImageMaterial => disabledImageMaterial ??= Assets.Load<Material>("GrayscaleUI");

    public List<Label> TargetTexts => targetTexts ??= FindTexts()!;

    public List<Label>? FindTexts()
    {
        var found = new List<Label>();
        Collect(transform);
        return found;

        void Collect(Transform at)
        {
            if (at.Name.StartsWith(Ignored, StringComparison.Ordinal))
                return;
            if (at.Get<Label>().Live() is { } text)
                found.Add(text);
            foreach (var child in at.Children)
                Collect(child);
        }
    }

    public Label? GetButtonText() => TargetTexts.FirstOrDefault();

    public ZelqResult UpdateText(string text, bool needLocalize = true)
    {
        if (GetButtonText().Live() is { } label)
            RtlTextHelper.SetText(label, needLocalize ? LocalizationHelper.GetString(text) : text);
        return ZelqResult.Success;
    }

    public ZelqResult SetFontSizeMax(float size)
    {
        if (GetButtonText().Live() is { } label)
            label.FontSizeMax = size;
        return ZelqResult.Success;
    }

    protected override void ShowState(ControlState state)
    {
        if (TargetGraphic.Live() is not { } picture)
            return;
        base.ShowState(state);
        face.Live()?.AnchoredPosition = state == ControlState.Pressed ? faceRests - new Vector2(0, faceSinks) : faceRests;

        var isDisabled = state == ControlState.Disabled;
        if (NormalFontMaterialName != "" && DisabledFontMaterialName != "")
            foreach (var text in TargetTexts)
                text.Live()?.Material = isDisabled ? DisabledFontMaterial : NormalFontMaterial;
        picture.Material = isDisabled ? DisabledImageMaterial : null;
        // So are the icons and signs on it.
        if (face.Live() is { } content)
            Dress(content, picture.Material);
    }

    /// <summary>Rows that scroll by switch their buttons on and off all the time, so this makes no list of the pictures.</summary>
    static void Dress(Transform part, Material? material)
    {
        part.Get<Image>().Live()?.Material = material;
        for (var i = 0; i < part.ChildCount; i++)
            Dress(part.GetChild(i), material);
    }
}
