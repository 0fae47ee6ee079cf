namespace ZelqModule.Core;

/// <summary>A flat mesh that code builds: corners, their places on the texture, triangles, and colours if they have any.</summary>
public sealed record PlaneMesh(Vector2[] Vertices, Vector2[] Uvs, int[] Triangles, Tint[]? Colors);

/// <summary>Draws a mesh that it builds when it starts and whenever its colour changes.</summary>
public abstract class PlaneMeshGraphic : Graphic
{
    [NotCopied] protected PlaneMesh? mesh;

    public PlaneMesh? Mesh => mesh;

    public Texture Texture { get; set; } = Texture.White;

    protected override void OnStart() => BuildMesh();

    public abstract int BuildMesh();

    /// <summary>The engine's measure of equal colours.</summary>
    protected static bool IsSame(Tint a, Tint b) => (a.AsVector() - b.AsVector()).LengthSquared() < 1e-10f;

    [CalledPerFrame]
    protected override void Draw(Batch batch)
    {
        if (mesh is null)
            return;

        var corners = batch.Add(Texture, Material, mesh.Triangles.Length / 3);
        for (var i = 0; i < mesh.Triangles.Length; i++)
        {
            var index = mesh.Triangles[i];
            var colour = Vertex.Pack(mesh.Colors is null ? Color : Color * mesh.Colors[index]);
            // A mesh counts the texture's rows from the bottom, the batch from the top.
            var uv = new Vector2(mesh.Uvs[index].X, 1 - mesh.Uvs[index].Y);
            corners[i / 3 * 4 + i % 3] = new(transform.World.Apply(mesh.Vertices[index]), uv, colour);
            // A triangle is a quad whose last two corners are the same.
            if (i % 3 == 2)
                corners[i / 3 * 4 + 3] = corners[i / 3 * 4 + 2];
        }
    }
}
