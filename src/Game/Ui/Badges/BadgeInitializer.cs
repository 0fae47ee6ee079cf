namespace Orbolo;

/// <summary>Stands beside a badge and tells it which path it watches.</summary>
public abstract class BadgeInitializer : Component
{
    public abstract BadgeType BadgeType { get; }
    public abstract BadgeSize BadgeSize { get; }
    public abstract string BadgePath { get; }

    /// <summary>The dot shows how many things wait.</summary>
    public virtual bool IsShownCount { get; protected set; }

    /// <summary>Counts everything below the path, not only what stands directly under it.</summary>
    public virtual bool UseRecursiveShowCount { get; protected set; } = true;

    protected override void OnCreate() => Initialize();

    protected ZelqResult Initialize()
    {
        var badge = Get<Badge>();
        if (DebugWrapper.CheckAssert(badge != null, () => $"BadgeInitializer.Initialize::{gameObject.Name}::can't find badge component"))
            return new(ZelqResultType.Fail, "Unnecessary Handling");
        badge.SetBadgePath(BadgeType, BadgeSize, IsShownCount, [BadgePath]);
        if (!UseRecursiveShowCount)
            badge.SetCountToNonRecursive();
        return ZelqResult.Success;
    }
}

/// <summary>A red dot of the usual size.</summary>
public abstract class RedDotInitializer(string path, bool showsCount = false) : BadgeInitializer
{
    public override BadgeType BadgeType => BadgeTypeImpl.RedDot;
    public override BadgeSize BadgeSize => BadgeSizeImpl.Medium;
    public override string BadgePath => path;
    public override bool IsShownCount => showsCount;
}
