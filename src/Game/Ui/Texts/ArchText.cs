/*
 * Moves and turns the corners of a label's letters so that the line forms an arch. OnCreate finds
 * the label, and ArrangeText then runs when the component is enabled, when that label is rebuilt
 * and when its text differs from the last one seen. Bend does the geometry on the corners as they
 * stand, so bending twice without a rebuild between would add up.
 */
namespace Orbolo;

/// <summary>Bends a line of text into an arch.</summary>
public class ArchText : Component
{
    /// <summary>How far the outermost letters turn, in degrees.</summary>
    internal float maxAngle = 30;

    Label? textComponent;
    string? previousText;
    bool isArranging;

    public ZelqResult ArrangeText(bool forceMeshUpdate)
    {
        // Should Rebuild raise Rebuilt, OnRebuilt calls back into this method; the flag ends that
        // inner call at once.
        if (isArranging || textComponent.Live() is not { } text)
            return ZelqResult.Success;
        isArranging = true;
        try
        {
            if (forceMeshUpdate)
                text.Rebuild();
            Bend(text, maxAngle);
        }
        finally
        {
            isArranging = false;
        }
        return ZelqResult.Success;
    }

    internal static void Bend(Label text, float maxAngle)
    {
        var count = text.LetterCount;
        if (count < 2)
            return;
        // Five letters give middle 2 and step 15, so they turn by 30, 15, 0, -15 and -30 degrees.
        // A single letter would make middle 0, hence the return above.
        var middle = (count - 1) / 2f;
        var step = maxAngle / middle;
        // Taken before the loop, while the outer letters are still unturned.
        var centre = (text.CornersOf(0)[0] + text.CornersOf(count - 1)[2]) / 2;
        for (var i = 0; i < count; i++)
        {
            if (!text.LetterAt(i).IsVisible)
                continue;
            var corners = text.CornersOf(i);
            var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(step * (middle - i)));
            var place = (corners[0] + corners[2]) / 2;
            var away = place - centre;
            var distance = away.Length();
            // A letter at the very centre has no direction; zero avoids dividing by nothing.
            var direction = distance > 1e-5f ? away / distance : Vector2.Zero;
            var pivot = (centre + place) / 2 + Vector2.Transform(direction, turn);
            for (var corner = 0; corner < 4; corner++)
                corners[corner] = pivot + Vector2.Transform(corners[corner] - pivot, turn);
        }
    }

    void OnRebuilt(Label changed)
    {
        if (ReferenceEquals(changed, textComponent))
            ArrangeText(forceMeshUpdate: false);
    }

    protected override void OnCreate() => textComponent = Get<Label>();

    protected override void OnEnable()
    {
        Label.Rebuilt += OnRebuilt;
        ArrangeText(forceMeshUpdate: true);
        previousText = textComponent.Live()?.Text;
    }

    protected override void OnDisable() => Label.Rebuilt -= OnRebuilt;

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        if (textComponent.Live() is not { } text || text.Text == previousText)
            return;
        ArrangeText(forceMeshUpdate: true);
        previousText = text.Text;
    }
}
