/*
 * Holds an optional initializer for a pad that reports itself inactive.
 */
namespace Orbolo;

public class CheatPadManager : Singleton<CheatPadManager>
{
    public ICheatPadInitializer? Initializer { get; set; }
    public static bool IsActive() => false;
}
