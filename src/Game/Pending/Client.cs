namespace Orbolo;

/// <summary>The games service; nobody is signed in.</summary>
public static class Client
{
    public static int Authenticate() => ZelqConstants.Success;
}
