/*
 * Completes at once without opening anything; onClosed isn't used.
 */
namespace Orbolo;

public static class TeamInfoPopup
{
    public static Task OpenPopup(string teamId, string openedBy, object? onClosed) => Task.CompletedTask;
}
