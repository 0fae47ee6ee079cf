namespace Orbolo
{
    /// <summary>Holds the one record of what happened to the player.</summary>
    public static class Root
    {
        public static Data.Root Data { get; } = new();
    }
}

namespace Orbolo.Data
{
    public class Root
    {
        public UserData userdata { get; } = new();
    }
}
