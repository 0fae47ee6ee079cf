/*
 * Hands back a finished task without sending a request to the url.
 */
namespace Quennick;

public static class QuennickRequest
{
    public static Task<string> GetAsyncWithoutEncrypt(string url) => Task.FromResult("");
}
