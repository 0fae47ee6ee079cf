/*
 * Takes a listener for deep links and lets it go without calling it.
 */
namespace Orbolo;

public static class DeepLinkReceiver
{
    public static void CallIfActivated(Action<string, IReadOnlyDictionary<string, string>> listener) { }
}
