/*
 * Answers false whenever asked whether the guide is on screen.
 */
namespace Orbolo;

public static class CollectionTabGuide
{
    public static bool IsShowing => false;
}
