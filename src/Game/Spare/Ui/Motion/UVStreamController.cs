namespace Orbolo;

/// <summary>Lets a texture of its picture's material stream past, or turn.</summary>
public class UVStreamController : Component
{
    const string UVRotation = "_UVRotation";
    const float HalfTurn = 3.14f;

    // It streams from the A values to the B values.
    internal float xOffsetA = 1, xOffsetB = -1, yOffsetA = 1, yOffsetB = -1;
    internal float xSpeed = 1, ySpeed = 1;

    /// <summary>Turns instead of streaming unless it is 0.</summary>
    internal float RotationSpeed;

    /// <summary>Seconds between two rounds.</summary>
    internal float delayTime = 1;
    internal float rotationSet;

    /// <summary>The texture of the material that moves.</summary>
    [Bound] internal string TextureName = null!;

    Image? rend;

    public IEnumerator TintStream()
    {
        if (rend.Live()?.OwnMaterial is not { } material)
            yield break;
        while (true)
        {
            for (var round = RotationSpeed == 0 ? Stream(material) : Turn(material); round.MoveNext();)
                yield return null;
            yield return Wait.Seconds(delayTime);
        }
    }

    IEnumerator Stream(Material material)
    {
        for (var at = new Vector2(xOffsetA, yOffsetA); xOffsetB <= at.X && at.X <= xOffsetA
            && yOffsetB <= at.Y && at.Y <= yOffsetA; at -= Time.Delta * new Vector2(xSpeed, ySpeed))
        {
            material.SetOffset(TextureName, at).Set(UVRotation, rotationSet);
            yield return null;
        }
    }

    IEnumerator Turn(Material material)
    {
        for (var angle = -HalfTurn; angle is >= -HalfTurn and <= HalfTurn; angle += Time.Delta * RotationSpeed)
        {
            material.SetOffset(TextureName, Vector2.Zero).Set(UVRotation, angle);
            yield return null;
        }
    }

    protected override void OnCreate() => rend = Get<Image>();

    protected override void OnEnable() => this.StartRoutine(TintStream());
}
