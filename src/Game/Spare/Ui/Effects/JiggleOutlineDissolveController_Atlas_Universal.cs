namespace Orbolo;

/// <summary>Lets a picture crumble away with a glowing edge. Animations change its values.</summary>
public class JiggleOutlineDissolveController_Atlas_Universal : ShaderEffect
{
    /// <summary>0 shows it whole, 1 nothing of it.</summary>
    [Bound] internal float cut;

    /// <summary>How much it wavers while it crumbles.</summary>
    [Bound] internal float refStrength;

    [Bound] internal Tint mainColor = Tint.White, outLineColor = Tint.White;
    [Bound] internal float outThinkness = 1;

    protected override string ShaderName => "dissolve";

    protected override string Complaint => "[JiggleOutlineDissolveController_Atlas_Universal] SpriteRenderer 또는 Image 컴포넌트가 필요합니다.";

    public void SetCut(float value) => cut = value;
    public void SetRefStrength(float value) => refStrength = value;
    public void SetMainColor(Tint color) => mainColor = color;
    public void SetOutThinkness(float value) => outThinkness = value;
    public void SetOutLineColor(Tint color) => outLineColor = color;

    [CalledPerFrame]
    protected override void OnUpdate() => WriteAll();

    protected override void WriteAll() => material?
        .Set("_Cut", cut).Set("_RefStrength", refStrength).Set("_Color", mainColor)
            .Set("_OutThinkness", outThinkness * EdgeWidth).Set("_OutLineColor", outLineColor);

    /// <summary>The edge at thickness 1, as a part of the picture's grain.</summary>
    const float EdgeWidth = .08f;
}
