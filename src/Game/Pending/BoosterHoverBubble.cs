/*
 * Shows a message in a bubble that pops in, waits and hides itself again.
 */
namespace Orbolo;

/// <summary>Says for two seconds why a booster can't be used.</summary>
public class BoosterHoverBubble : Component
{
    [Bound] internal Label messageText = null!;

    public ZelqResult Show(string localizedMessage)
    {
        messageText.Text = localizedMessage;
        // A bubble already on show only gets the new text; its running sequence goes on, so the
        // two seconds don't start again.
        if (gameObject.ActiveSelf)
            return ZelqResult.Success;
        SoundWrapper.Play("common_button");
        gameObject.SetActive(true);
        // The hide comes 0.2 s of growing plus 2 s of waiting after the start, and lets the next
        // Show play in full again.
        Tween.Sequence().LinkTo(this).Append(Tween.Scale(this, 0, 1, 0.2f).Ease(Ease.OutBack)).Wait(2).OnComplete(() => gameObject.SetActive(false));
        return ZelqResult.Success;
    }
}
