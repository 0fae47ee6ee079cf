/*
 * Lets each text pass, since no word counts as bad.
 */
namespace Orbolo;

public class BadWordFilter : Singleton<BadWordFilter>
{
    public static bool IsContainBadWord(string text) => false;
}
