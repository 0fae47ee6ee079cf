namespace Orbolo.CarnivalMidway;

/// <summary>The hint above a stool; a tap on it hides it too.</summary>
public class CarnivalStepBubble : CarnivalSpeechBubble, IPointerClick
{
    public void Show(Vector3 worldPosition)
    {
        transform.Position = worldPosition;
        Show();
    }

    public void OnPointerClick(PointerEvent e) => Hide();
}
