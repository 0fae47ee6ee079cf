/*
 * Tells league play from normal play, for instance when pops are reported.
 */
namespace Orbolo;

public enum GameMode
{
    Normal = 0,
    League = 1,
}
