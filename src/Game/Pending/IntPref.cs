/*
 * Reads and writes one integer preference directly; no copy is kept, so ClearCache has nothing to
 * drop.
 */
namespace Orbolo;

public class IntPref(string key, int defaultValue)
{
    public int Value { get => Preferences.GetInt(key, defaultValue); set => Preferences.SetInt(key, value); }

    public void ClearCache()
    {
    }
}
