namespace Orbolo.Engine;

/// <summary>Walks the scenes and tells each graphic its place.</summary>
static class DrawTree
{
    static int count;

    internal static void Walk()
    {
        count = 0;
        for (var i = 0; i < SceneTree.Loaded.Count; i++)
            Walk(SceneTree.Loaded[i]);
        Walk(SceneTree.Kept);
    }

    static void Walk(SceneTree scene)
    {
        for (var i = 0; i < scene.Roots.Count; i++)
            if (scene.Roots[i].ActiveInHierarchy)
                Walk(scene.Roots[i], default, default);
    }

    /// <summary>A canvas holds together what is on canvases, a sorting group what is in the world; each kind passes the other by.</summary>
    static void Walk(GameObject at, DrawPlace world, DrawPlace canvas)
    {
        var components = at.Components;
        ClipBox? clip = null;
        // A group holds the graphics of its own object too, whichever was added first.
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is DrawGroup { IsOn: true, IsDoomed: false } group)
                Enter(group, ref world, ref canvas);
            else if (components[i] is Canvas { Enabled: false, IsDoomed: false })
                canvas.IsHidden = true;
        }
        for (var i = 1; i < components.Count; i++)
        {
            if (components[i] is not IDrawingPart || !components[i].IsOn)
                continue;
            switch (components[i])
            {
                case Graphic graphic:
                    graphic.Place = graphic.IsOnCanvas ? canvas : world;
                    graphic.Place.Index = count++;
                    break;
                case ClipBox found:
                    clip = found;
                    break;
            }
        }
        // It works on what is below it, not on graphics of its own object.
        if (clip is not null)
        {
            clip.Outer = canvas.Clip;
            canvas.Clip = clip;
            if (clip is Mask mask)
                Enter(mask, ref canvas);
        }
        for (var i = 0; i < at.transform.ChildCount; i++)
            if (at.transform.GetChild(i).gameObject is { ActiveInHierarchy: true } child)
                Walk(child, world, canvas);
    }

    static void Enter(DrawGroup group, ref DrawPlace world, ref DrawPlace canvas)
    {
        if (group.IsCanvas && !group.SortsItself)
            return;
        group.TreeIndex = count++;
        if (group.IsCanvas)
            canvas.Outer = canvas.Inner = group;
        else
        {
            world.Outer ??= group;
            world.Inner = group;
        }
    }

    static void Enter(Mask mask, ref DrawPlace canvas)
    {
        mask.OuterMask = canvas.Mask;
        mask.Shape = mask.Get<Graphic>();
        if (mask.Shape is not { } shape)
            return;
        shape.Place.IsHidden |= !mask.ShowsShape;
        canvas.Mask = mask;
    }
}
