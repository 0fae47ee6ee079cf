using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>
/// Stands beside the label of a player's name and decorates it: golden, or with the colours and icon of a decoration. Set the
/// text, then <see cref="ApplyNameDeco"/>; <see cref="Refresh"/> after a later change of the text.
/// </summary>
public partial class PremiumTextHelper : Component
{
    GoldenTextStyler? goldenTextStyler;
    NameDecoStyler? nameDecoStyler;
    NameDecoType appliedNameDeco;
    Label? appliedTarget;

    public ZelqResult ApplyNameDeco(Label? target, NameDecoType type)
    {
        if (DebugWrapper.CheckAssert(target != null, static () => "PremiumTextHelper.ApplyNameDeco::target is null"))
            return ZelqResult.Failure;
        if (type == appliedNameDeco && target == appliedTarget)
            return ZelqResult.Success;

        ClearNameDeco();
        var styled = type switch
        {
            NameDecoType.NONE => ZelqResult.Success,
            NameDecoType.GOLDEN => TryLoadGoldenName(target),
            _ => LoadStyler(target!, type),
        };
        if (styled.HasError())
            return styled;
        AttachPreprocessor(target!, HasIcon);
        appliedTarget = target;
        appliedNameDeco = type;
        return ZelqResult.Success;
    }

    public ZelqResult ClearNameDeco()
    {
        DetachPreprocessor();
        var unloaded = TryUnloadGoldenName();
        if (nameDecoStyler != null)
        {
            nameDecoStyler.SetDisplay(false);
            nameDecoStyler.Uninitialize();
            Destroy(nameDecoStyler.gameObject);
        }
        nameDecoStyler = null;
        appliedTarget = null;
        appliedNameDeco = NameDecoType.NONE;
        return unloaded;
    }

    public ZelqResult Refresh() => nameDecoStyler.Live()?.Refresh() ?? goldenTextStyler.Live()?.Refresh() ?? ZelqResult.Success;

    /// <summary>Makes any label golden. The first call counts, with its material.</summary>
    public ZelqResult TryLoadGoldenName(Label? text, string? goldenMaterialName = null)
    {
        if (goldenTextStyler != null)
            return ZelqResult.Success;
        if (DebugWrapper.CheckAssert(text.Live()?.transform is RectTransform, static () => "PremiumTextHelper.TryLoadGoldenName::invalid parameter"))
            return ZelqResult.Failure;
        goldenTextStyler = Templates.Get(nameof(GoldenTextStyler))!.Create<GoldenTextStyler>(text!.transform);
        goldenTextStyler.Initialize(text, goldenMaterialName);
        goldenTextStyler.SetDisplay(true);
        return ZelqResult.Success;
    }

    public ZelqResult TryUnloadGoldenName()
    {
        if (goldenTextStyler == null)
            return ZelqResult.Success;
        goldenTextStyler.SetDisplay(false);
        goldenTextStyler.Uninitialize();
        Destroy(goldenTextStyler.gameObject);
        goldenTextStyler = null;
        return ZelqResult.Success;
    }

    bool HasIcon => nameDecoStyler != null && nameDecoStyler.HasIcon;

    ZelqResult LoadStyler(Label target, NameDecoType type)
    {
        if (DebugWrapper.CheckAssert(IsKnownNameDeco(type), () => $"PremiumTextHelper.ApplyNameDeco::unknown type {(int)type}"))
            return ZelqResult.Failure;
        var template = Templates.Get($"NameDeco{type}");
        if (DebugWrapper.CheckAssert(template is not null, () => $"PremiumTextHelper.ApplyNameDeco::Resources NameDeco{type} not found"))
            return ZelqResult.Failure;

        nameDecoStyler = template!.Create<NameDecoStyler>(target.transform);
        if (!nameDecoStyler.Initialize(target).HasError() && !nameDecoStyler.SetDisplay(true).HasError())
            return ZelqResult.Success;
        ClearNameDeco();
        return ZelqResult.Failure;
    }
}
