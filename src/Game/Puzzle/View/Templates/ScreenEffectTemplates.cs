namespace Orbolo;

/// <summary>Effects on screens, in layout units.</summary>
static class ScreenEffectTemplates
{
    /// <summary>Where something has been reached, added or bought.</summary>
    [Template("CheckEffect")]
    internal static GameObject Check()
    {
        var root = GameObject.Rect("CheckEffect");
        root.Add<EffectHandler>();
        var burst = root.transform.Group("burst");
        burst.LocalScale = new(64);
        burst.Wave(Tint.Hex(0xFFE27A), 1.6f, 0.35f);
        burst.Glints(9, (Tint.White, Tint.Hex(0xFFC93A)), reach: 1.3f);
        return root;
    }
}
