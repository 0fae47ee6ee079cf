namespace Orbolo.Engine;

/// <summary>Changes how the picture or text on its object is drawn, frame by frame: bends it, colours it, cuts it up.</summary>
public abstract class VertexEffect : Component
{
    static readonly Batch drawn = new();
    static readonly List<Vertex> corners = [];

    /// <summary>
    /// Gets the corners of what is drawn together, four for each quad: lower left, upper left, upper right, lower right,
    /// in the graphic's own space. It may move, recolour, add and remove them.
    /// </summary>
    protected internal abstract void Change(CanvasGraphic graphic, List<Vertex> corners);

    internal static void Draw(CanvasGraphic graphic, List<VertexEffect> effects, Batch batch)
    {
        drawn.Begin();
        graphic.Draw(drawn);
        drawn.End();
        var world = graphic.transform.World;
        var local = world.Inverse();
        for (var i = 0; i < drawn.Steps.Count; i++)
        {
            var step = drawn.Steps[i];
            if (step.Kind != DrawStepKind.Quads)
                continue;
            corners.Clear();
            foreach (var corner in drawn.Vertices.Slice(step.First * 4, step.Count * 4))
                corners.Add(corner with { Position = local.Apply(corner.Position) });
            foreach (var effect in effects)
                effect.Change(graphic, corners);
            var quads = corners.Count / 4;
            if (quads == 0)
                continue;
            var target = batch.Add(step.Texture!, step.Material, quads);
            for (var k = 0; k < quads * 4; k++)
                target[k] = corners[k] with { Position = world.Apply(corners[k].Position) };
        }
    }

    protected internal override void OnEnable() => Canvas.Touch();

    protected internal override void OnDisable() => Canvas.Touch();
}
