/*
 * Returns a task that is already complete, so an awaiting caller goes on at once.
 */
namespace Orbolo;

public static class SessionExpiredHelper
{
    public static Task Show() => Task.CompletedTask;
}
