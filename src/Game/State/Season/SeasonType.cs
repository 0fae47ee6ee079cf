namespace Orbolo;

/// <summary>The holidays for which the game dresses up. Several may run at once.</summary>
[Flags]
public enum SeasonType
{
    None = 0,

    /// <summary>No holiday.</summary>
    Normal = 1,
    Christmas = 2,
    Halloween = 4,
    Valentine = 8,
    SaintPatrick = 16,
    Easter = 32,
    ThanksGiving = 64,
    Spring = 128,
    Western = 256,
    Independence = 512,
    Summer = 1024,
    Music = 2048,
    Arcade = 4096,
    Starlight = 8192,
    NewYear = 16384,
    WorldCup = 32768,
    Football = 65536,
}
