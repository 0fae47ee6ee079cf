namespace ZelqModule.Utility;

public static class TransformExtension
{
    /// <summary>The layer of the object and of everything below it.</summary>
    public static int ChangeLayersRecursively(this Transform node, string name)
    {
        node.gameObject.Layer = name;
        foreach (var child in node.Children)
            child.ChangeLayersRecursively(name);
        return ZelqConstants.Success;
    }

    /// <summary>The path from the root: "A/B/C".</summary>
    public static string GetFullName(this Transform node) =>
        node.Parent.Live() is { } parent ? $"{parent.GetFullName()}/{node.Name}" : node.Name;

    public static int SetDefault(this Transform node)
    {
        node.LocalPosition = Vector3.Zero;
        node.LocalScale = Vector3.One;
        node.LocalAngles = Vector3.Zero;
        return ZelqConstants.Success;
    }
}

public static class UiRectExtension
{
    /// <summary>The rectangle in the world, between its lower left and its upper right corner.</summary>
    public static Box GetBounds(this RectTransform rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        var low = corners[0];
        var high = corners[2];
        return new Box(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }
}
