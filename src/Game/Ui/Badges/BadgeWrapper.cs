namespace Orbolo;

/// <summary>
/// Sets and removes red dots: <c>BadgeWrapper.TryAddAndUpdate("EventTab/GemDig")</c>. A button that watches "EventTab" shows a
/// dot while anything below that path has one. Dots aren't saved: each feature sets its own when it is drawn.
/// </summary>
public static class BadgeWrapper
{
    static ThrottleAction? updateAllBadgesAction;

    static ThrottleAction UpdateAllBadgesAction
    {
        get
        {
            if (updateAllBadgesAction is null)
            {
                updateAllBadgesAction = new(1);
                updateAllBadgesAction.AddListener(static () => BadgeManager.Instance.UpdateAllBadges());
            }
            return updateAllBadgesAction;
        }
    }

    public static ZelqResult TryAddAndUpdate(string path)
    {
        var badges = BadgeManager.Instance;
        if (badges.HasBadge(BadgeTypeImpl.RedDot, path))
            return ZelqResult.Success;
        badges.AddBadge(BadgeTypeImpl.RedDot, path, saveBadge: false, excuteSave: false);
        badges.UpdateAllBadges();
        return ZelqResult.Success;
    }

    public static ZelqResult TryRemoveAndUpdate(string path)
    {
        var badges = BadgeManager.Instance;
        if (!badges.HasBadge(BadgeTypeImpl.RedDot, path))
            return ZelqResult.Success;
        badges.RemoveBadge(BadgeTypeImpl.RedDot, path, excuteSave: false);
        badges.UpdateAllBadges();
        return ZelqResult.Success;
    }

    public static ZelqResult SetDot(string path, bool isShown) => isShown ? TryAddAndUpdate(path) : TryRemoveAndUpdate(path);

    /// <summary>Draws all dots anew, once for all who ask within a second.</summary>
    public static ZelqResult UpdateAllBadgesThrottle() => UpdateAllBadgesAction.ThrottleInvoke();
}
