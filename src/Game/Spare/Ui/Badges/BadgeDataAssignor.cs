namespace Orbolo;

/// <summary>Tells the badge on its object what to watch, by names that the template sets.</summary>
public class BadgeDataAssignor : Component
{
    /// <summary>A member of <see cref="BadgeTypeImpl"/>.</summary>
    [Bound] internal string type = "";

    /// <summary>A member of <see cref="BadgeSizeImpl"/>.</summary>
    [Bound] internal string size = "";
    [Bound] internal string[] paths = [];
    [Bound(Optional = true)] internal bool isShownCount;
    [Bound(Optional = true)] internal bool useRecursiveShowCount = true;

    Badge? _badge;

    protected override void OnCreate()
    {
        _badge = Get<Badge>();
        _badge!.SetBadgePath(Find<BadgeTypeImpl>(type), Find<BadgeSizeImpl>(size), isShownCount, paths);
        if (!useRecursiveShowCount)
            _badge.SetCountToNonRecursive();
    }

    [NonTryCatchable]
    static T Find<T>(string name) =>
        (T)(typeof(T).GetField(name)?.GetValue(null) ?? throw new ArgumentException($"There is no {typeof(T).Name} \"{name}\"."));
}
