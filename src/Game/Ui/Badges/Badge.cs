/*
 * Draws the number of waiting things that BadgeManager counts below the badge's paths. A badge
 * registers with the manager when it is created and leaves when it is destroyed; in between,
 * UpdateAllBadges makes it count again. Its look is loaded only when a count first reaches one, so
 * until then there is neither a node nor a label to update.
 */
using System.Globalization;

namespace ZelqModule.Utility;

/// <summary>A dot on a button or tab while something below its paths waits for the player, with the number of things if wished.</summary>
public class Badge : Component
{
    [NotCopied] GameObject? badgeNode;
    [NotCopied] Label? numText;
    /// <summary>
    /// Keeps further updates from starting a second load, and so a second dot, while the first is
    /// awaited.
    /// </summary>
    [NotCopied] bool isLoading;

    BadgeType? type;
    BadgeSize? size;
    bool isShownCount, useRecursiveCount = true;
    List<string> paths = [];

    protected override void OnCreate()
    {
        UpdateBadge();
        BadgeManager.Instance.AddToManagedBadgeList(this);
    }

    protected override void OnDestroy() => BadgeManager.Instance.RemoveFromManagedBadgeList(this);

    /// <summary>
    /// Replaces the earlier paths and counts at once. The array is copied, so Clear doesn't touch
    /// the caller's.
    /// </summary>
    public int SetBadgePath(BadgeType type, BadgeSize size, bool isShownCount, string[] paths)
    {
        this.type = type;
        this.size = size;
        this.isShownCount = isShownCount;
        this.paths = [.. paths];
        return UpdateBadge();
    }

    /// <summary>Counts only what is right below its paths.</summary>
    public int SetCountToNonRecursive()
    {
        // Nothing is redrawn here; the next count uses it. With only "A/x/1" and "A/x/2" below
        // "A", the recursive count is 2 and the direct one 1.
        useRecursiveCount = false;
        return ZelqConstants.Success;
    }

    public int Clear()
    {
        paths.Clear();
        return UpdateBadge();
    }

    public int UpdateBadge()
    {
        if (IsDestroyed)
            return ZelqConstants.Success;
        if (paths.Count == 0)
        {
            badgeNode.Live()?.SetActive(false);
            return ZelqConstants.Success;
        }
        var count = GetCount();
        Show(count);
        // After a load that found nothing, the next update with a count tries again.
        if (count >= 1 && badgeNode == null && !isLoading)
            LoadLook().Forget();
        return ZelqConstants.Success;
    }

    void Show(int count)
    {
        badgeNode.Live()?.SetActive(count > 0);
        UpdateCount(count);
    }

    async Task LoadLook()
    {
        isLoading = true;
        var look = await ResourcesLoadHelper.LoadAsync<Template>($"Badges/{type}_{size}");
        isLoading = false;
        if (look is null || IsDestroyed)
            return;
        badgeNode = look.Create(transform);
        numText = badgeNode.GetInChildren<Label>(includeInactive: true);
        // Paths may have changed during the load, so it counts anew; at zero the fresh dot is
        // hidden.
        Show(GetCount());
    }

    [FailureValue(0)]
    public int GetCount()
    {
        var count = 0;
        // Paths are summed one by one, so a thing below two of them counts twice.
        foreach (var path in paths)
            count += BadgeManager.Instance.GetLastNodesCount(type!, path, useRecursiveCount);
        return count;
    }

    public int UpdateCount(int count)
    {
        if (numText == null)
            return ZelqConstants.Success;
        numText.gameObject.SetActive(isShownCount);
        if (isShownCount)
            numText.Text = count.ToString(CultureInfo.InvariantCulture);
        return ZelqConstants.Success;
    }
}

/// <summary>
/// A Template is looked up by name in Templates; any other type goes through Assets. The cast by
/// way of object is needed because the compiler can't relate T to Template.
/// </summary>
public static class ResourcesLoadHelper
{
    /// <summary>What the game has under this name, or nothing.</summary>
    public static async Task<T?> LoadAsync<T>(string resourceName) where T : class =>
        typeof(T) == typeof(Template) ? (T?)(object?)Templates.Get(resourceName) : await Assets.LoadAsync<T>(resourceName);
}
