namespace ZelqModule.Utility;

public static class Texture2DExtension
{
    /// <summary>A copy without the clear margins. Its last column and row of visible pixels are left out too.</summary>
    public static Texture Trim(this Texture texture)
    {
        var pixels = texture.Read();
        var left = texture.Width;
        var top = texture.Height;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < texture.Height; y++)
            for (var x = 0; x < texture.Width; x++)
                if (pixels[(y * texture.Width + x) * 4 + 3] > 0)
                {
                    left = Math.Min(left, x);
                    top = Math.Min(top, y);
                    right = Math.Max(right, x);
                    bottom = Math.Max(bottom, y);
                }

        var width = Math.Max(0, right - left);
        var height = Math.Max(0, bottom - top);
        var trimmed = new Texture(texture.Name, width, height);
        // The rows are those from the lowest visible one up.
        for (var y = 0; y < height; y++)
            trimmed.Write(0, y, width, 1, pixels.Slice(((top + 1 + y) * texture.Width + left) * 4, width * 4));
        return trimmed;
    }
}

/// <summary>The order in which texts that stand in the world cover each other.</summary>
public static class MeshTextExtension
{
    public static int SetSortingOrder(this Label text, int order)
    {
        text.Order = order;
        return ZelqConstants.Success;
    }

    public static int GetSortingOrder(this Label text) => text.Order;
}
