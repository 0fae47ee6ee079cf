using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>
/// Stands beside the label of a player's name and decorates it: golden, or with the colours and icon of a decoration. Set the
/// text, then <see cref="ApplyNameDeco"/>; <see cref="Refresh"/> after a later change of the text.
/// </summary>
public partial class PremiumTextHelper : Component
{
    /// <summary>The pool of each decoration.</summary>
    static readonly Dictionary<int, string> stylerNames = [];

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
            _ => LoadStyler(target, type),
        };
        if (styled.HasError())
            return styled;
        AttachPreprocessor(target, HasIcon);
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
            PoolWrapper.Abandon(nameDecoStyler.gameObject);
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
        if (DebugWrapper.CheckAssert(
            text.Live()?.transform is RectTransform, static () => "PremiumTextHelper.TryLoadGoldenName::invalid parameter"))
            return ZelqResult.Failure;
        goldenTextStyler = PoolWrapper.GetItem<GoldenTextStyler>(nameof(GoldenTextStyler), text!.transform).Data!;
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
        PoolWrapper.Abandon(goldenTextStyler.gameObject);
        goldenTextStyler = null;
        return ZelqResult.Success;
    }

    bool HasIcon => nameDecoStyler != null && nameDecoStyler.HasIcon;

    /// <summary>A list that scrolls decorates its rows again and again, so the stylers come from pools.</summary>
    ZelqResult LoadStyler(Label target, NameDecoType type)
    {
        if (PoolNameOf(type) is not { } poolName)
            return ZelqResult.Failure;
        nameDecoStyler = PoolWrapper.GetItem<NameDecoStyler>(poolName, target.transform).Data;
        if (!nameDecoStyler.Initialize(target).HasError() && !nameDecoStyler.SetDisplay(true).HasError())
            return ZelqResult.Success;
        ClearNameDeco();
        return ZelqResult.Failure;
    }

    /// <summary>Null, after an error, for a decoration that this version doesn't have.</summary>
    [NonTryCatchable]
    static string? PoolNameOf(NameDecoType type) =>
        stylerNames.TryGetValue((int)type, out var known) ? known : FindPoolName(type);

    [NonTryCatchable]
    static string? FindPoolName(NameDecoType type)
    {
        if (DebugWrapper.CheckAssert(IsKnownNameDeco(type), () => $"PremiumTextHelper.ApplyNameDeco::unknown type {(int)type}"))
            return null;
        var name = $"NameDeco{type}";
        if (DebugWrapper.CheckAssert(Templates.Get(name) is not null, () => $"PremiumTextHelper.ApplyNameDeco::Resources {name} not found"))
            return null;
        return stylerNames[(int)type] = name;
    }
}
