namespace Orbolo;

/// <summary>
/// Keeps something of the world, such as a bubble, on a place of a canvas.
/// It can't be a child there: its texts would count in other units.
/// </summary>
sealed class WorldAnchor : Component
{
    [Bound] internal Transform follower = null!;

    /// <summary>Makes the follower beside the canvas. All below it is drawn as one, in this order.</summary>
    internal static Transform On(RectTransform place, int order)
    {
        var follower = place.TraverseParents().Last().Group(place.gameObject.Name);
        follower.Add<SortingGroup>().Order = order;
        return place.Add<WorldAnchor>().follower = follower;
    }

    protected override void OnEnable() => follower.gameObject.SetActive(true);

    protected override void OnDisable() => follower.Live()?.gameObject.SetActive(false);

    protected override void OnLateUpdate()
    {
        var scale = transform.WorldScale with { Z = 1 };
        if (follower.Position == transform.Position && follower.LocalScale == scale)
            return;
        follower.Position = transform.Position;
        follower.LocalScale = scale;
    }
}
