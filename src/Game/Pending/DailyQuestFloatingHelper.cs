/*
 * Accepts the call to show pending progress and does nothing, whatever the flag.
 */
namespace Orbolo;

public static class DailyQuestFloatingHelper
{
    public static void ShowPending(bool isAfterGains)
    {
    }
}
