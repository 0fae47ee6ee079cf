namespace Orbolo;

/// <summary>
/// Drives a shader on the picture of its object, with a material of the
/// picture's own. Switched off, the picture has its old material back.
/// </summary>
public abstract class ShaderEffect : Component
{
    [NotCopied] Graphic? graphic;
    [NotCopied] Material? original;
    [NotCopied] protected Material? material;

    /// <summary>What draws the picture when its template names no material.</summary>
    protected abstract string ShaderName { get; }

    /// <summary>Logged when the object has no picture.</summary>
    protected virtual string Complaint => $"{GetType().Name}: there is no picture on {gameObject.Name}.";

    protected Graphic? Target => graphic.Live() ?? (graphic = Get<Graphic>());

    protected override void OnEnable() => TakeMaterial();

    protected override void OnDisable() => GiveMaterialBack();

    [NonTryCatchable]
    protected void TakeMaterial()
    {
        if (material is not null)
            return;
        if (Target.Live() is not { } picture)
        {
            EngineLog.Warning(Complaint);
            return;
        }
        original = picture.Material;
        picture.Material = material = original?.Copy() ?? new(ShaderName, Shader.Get(ShaderName));
        WriteAll();
    }

    [NonTryCatchable]
    protected void GiveMaterialBack()
    {
        if (material is not null && Target.Live() is { } picture && ReferenceEquals(picture.Material, material))
            picture.Material = original;
        material = null;
        original = null;
    }

    /// <summary>Hands the shader all its values.</summary>
    protected abstract void WriteAll();
}
