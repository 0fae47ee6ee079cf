/*
 * Gives the Cloud Climb popups one common look, player count text, hint bubble and payout ending.
 * The popups' template builders pass Look to EventFrame, while their running code calls the
 * helpers. Nothing is stored here between calls: the caller owns its bubble field and passes it by
 * reference, so one bubble serves repeated hints.
 */
namespace Orbolo;

/// <summary>What the screens of Cloud Climb share.</summary>
static class ToTheMoonLook
{
    internal const string PanelBubble = "ToTheMoonUITextBubble", CloudBubble = "CommonTextBubble";

    internal static readonly EventLook Look = new("Vu zur Iraz", KeyColour.Grape, "moon_scene", "moon_hero", HasWordmark: true);

    internal static string PlayersText(int players) => $"{players} / {ToTheMoonManager.MaxPlayer}";

    /// <summary>Says something for two seconds. The bubble is taken from its pool at its first use.</summary>
    internal static void Hint(
        ref TextBubble? bubble, string pool, Transform parent, Vector3 place, string? message, TextBubble.TailDirection tail)
    {
        // A bubble that still lives is used again. Otherwise a new one is fetched and written back
        // through the reference, so the caller's field stays null when the pool yields none.
        bubble = bubble.Live() ?? PoolWrapper.GetItem(pool, parent).Data.Live()?.GetInChildren<TextBubble>(includeInactive: true).Live();
        if (bubble == null)
        {
            DebugWrapper.LogError("Failed to get TextBubble from pool.");
            return;
        }
        bubble.transform.Position = place;
        bubble.gameObject.SetActive(true);
        bubble.Show(message ?? "", 2, tail, alignTextToTail: tail == TextBubble.TailDirection.Up);
    }

    /// <summary>The end of a reward popup: coins that are paid fly into its bar.</summary>
    [SkipExecTimeCheck]
    internal static async Task AnimateGainAsync(CoinStatusBarHandler coinBar, Transform from)
    {
        // The coin bar may have been built switched off, so it is turned on before the coins fly.
        coinBar.gameObject.SetActive(true);
        // The lock covers just the flight. It is released before the bars are updated and the
        // popup closes.
        using (new ScreenMultiLock())
            await coinBar.AnimateGain(from, afterDelay: 1500);
        CoinStatusBarHandler.UpdateAll();
        Scene.CloseImmediate();
    }

    [Template(PanelBubble)]
    static GameObject BuildPanelBubble() => BubbleIn(PanelBubble);

    [Template(CloudBubble)]
    static GameObject BuildCloudBubble() => BubbleIn(CloudBubble);

    /// <summary>
    /// Both pools use the same build, and only the name of the holder differs.
    /// </summary>
    static GameObject BubbleIn(string name)
    {
        var holder = GameObject.Rect(name);
        holder.rect.Bubble(340, 96);
        return holder;
    }
}

/// <summary>The help.</summary>
public class ToTheMoonInfoPopup : SequentialTutorialPopup
{
    public const string TemplateName = "ToTheMoonTutorialPopup";

    public override bool UseBlocker => false;

    [Template(TemplateName)]
    static GameObject Build() => EventFrame.Help<ToTheMoonInfoPopup>(ToTheMoonLook.Look,
    [
        new("moon_hero", "Win levels in a row to climb from cloud to cloud!"),
        new("moon_parachute", "Rivals drop out at every stop. One loss and you fall too!"),
        new("moon_coins", "Those who are left share the coins of the golden clouds!"),
    ]);
}
