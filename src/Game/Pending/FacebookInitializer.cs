/*
 * Reports success without starting anything, so that start-up can go on.
 */
namespace Orbolo;

public static class FacebookInitializer
{
    public static int Initialize() => ZelqConstants.Success;
}
