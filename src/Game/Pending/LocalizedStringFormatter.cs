/*
 * Fills the placeholders of the key itself, without a lookup: "Level {0}" with 5 gives "Level 5".
 */
namespace Orbolo;

public static class LocalizedStringFormatter
{
    public static string? Format(string key, params object[] arguments) => string.Format(key, arguments);
}
