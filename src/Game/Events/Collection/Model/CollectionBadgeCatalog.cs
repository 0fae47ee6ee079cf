/*
 * Turns a compact text table of badges into the season catalogue that the album looks up by
 * number. A badge's number is its place in the flat array, and a set is a run of BadgesPerSet
 * neighbours, so the order of the rows and of the badges within them decides which number means
 * which badge. CollectionBadgeCatalog.For picks a factory by code, or builds the first season and
 * renames it. The resulting CollectionBadgeCatalogSeason answers by number and works out set
 * tokens from picture names on demand.
 */
namespace Orbolo;

/// <summary>
/// CreateS1 parses these names from text, "4G" becoming "Star4Gold", so renaming a member makes
/// that parse throw.
/// </summary>
public enum CollectionBadgeGrade { Star1 = 0, Star2 = 1, Star3 = 2, Star4 = 3, Star4Gold = 4, Star5 = 5, Star5Gold = 6 }

public static class CollectionBadgeGradeExtensions
{
    public static bool IsGold(this CollectionBadgeGrade grade) => grade is CollectionBadgeGrade.Star4Gold or CollectionBadgeGrade.Star5Gold;
}

public readonly record struct CollectionBadgeDefinition(string Id, CollectionBadgeGrade Grade, string SpriteName, string NameKey);

/// <summary>The badges of one season, set after set.</summary>
[NonTryCatchable]
public sealed class CollectionBadgeCatalogSeason(string code, CollectionBadgeDefinition[]? definitions)
{
    const int SetCount = CollectionUserData.SetCount, BadgesPerSet = CollectionUserData.BadgesPerSet;

    /// <summary>
    /// The initializer reads the constructor parameter, while the methods below read this field of
    /// the same name. A null list becomes an empty one, so Count is 0 and not an exception.
    /// </summary>
    readonly CollectionBadgeDefinition[] definitions = definitions ?? [];
    /// <summary>
    /// Null means not worked out yet; an empty string is a finished answer and is kept too.
    /// </summary>
    readonly string?[] setTokens = new string?[SetCount];

    public string Code => code;
    public int Count => definitions.Length;

    public CollectionBadgeDefinition Get(int badgeIndex) => definitions[badgeIndex];

    /// <summary>The word for a set in the names of pictures, such as "campout".</summary>
    public string SetToken(int setIndex)
    {
        if (!CollectionUserData.IsSet(setIndex))
            return "";
        var first = setIndex * BadgesPerSet;
        // The set's first badge speaks for the whole set. A catalogue too short to reach that
        // badge gives an empty token instead of an index error.
        return setTokens[setIndex] ??= first < Count ? CollectionSeasonRegistryValidator.SetTokenOf(Get(first).SpriteName) : "";
    }

    public int BadgeIndexAt(int setIndex, int displaySlot)
    {
        if (!CollectionUserData.IsSet(setIndex))
            throw new ArgumentOutOfRangeException(nameof(setIndex));
        if (displaySlot is < 0 or >= BadgesPerSet)
            throw new ArgumentOutOfRangeException(nameof(displaySlot));
        // With nine badges to a set, as in the rows below, set 3 and slot 2 give 3 * 9 + 2 = 29,
        // the Sleeping Bag.
        return setIndex * BadgesPerSet + displaySlot;
    }

    /// <summary>
    /// Both seasons share one array of definitions, so ids and picture names keep their S1 prefix;
    /// only Code differs.
    /// </summary>
    internal CollectionBadgeCatalogSeason Renamed(string other) => new(other, definitions);
}

/// <summary>The catalogues by their codes. A season without one of its own has the first, under its own name.</summary>
[NonTryCatchable]
public static class CollectionBadgeCatalog
{
    public const string FirstCode = "S1";

    /// <summary>
    /// Holds the method and doesn't call it. Static fields are set from top to bottom, so a call
    /// here would find the travel table still null.
    /// </summary>
    static readonly Dictionary<string, Func<CollectionBadgeCatalogSeason>> factories = new() { [FirstCode] = CreateS1 };

    // A badge is its name and its stars; G is gold.
    static readonly (string Token, string Badges)[] travel =
    [
        ("packing", "Socks:1,Sunhat:1,Sunglasses:1,Headphones:1,Passport:1,Umbrella:1,Camera:1,Backpack:1,Suitcase:2"),
        ("departure", "Ticket:1,Taxi:1,Scooter:1,Subway:1,Ferry:1,Bus:1,Train:2,Airplane:2,Helicopter:2"),
        ("souvenirs", "Keychain:1,Magnet:1,Postcard:1,Trip Patch:2,Mug:2,Stamp Book:2,Ticket Stub:2,Album:3,Snow Globe:3"),
        ("campout", "Matchbox:1,Camp Mug:1,Sleeping Bag:2,Camp Chair:2,Hammock:2,Lantern:3,Guitar:3,Tent:3,Campfire:4"),
        ("desert", "Cactus:2,Compass:2,Flask:2,Sign:2,Roadrunner:3,Jeep:3,Treasure Map:3,Oasis:4,Stone Arch:4"),
        ("market", "Tote Bag:2,Coin Purse:2,Fruits:3,Ramen:3,Spice Jar:3,Flowers:3,Food Truck:4,Stall:4,Neon Sign:4"),
        ("diving", "Swim Fins:3,Dive Mask:3,Air Tank:3,Life Vest:3,Sea Shell:3,Turtle:4,Coral:4,Mini Sub:4,Pearl Chest:4G"),
        ("cruise", "Life Ring:3,Deck Chair:3,Sailor Hat:3,Dolphin:4,Porthole:4,Buffet:4,Cruise:4,Anchor:4G,Ship Wheel:4G"),
        ("sightseeing", "City Map:3,Metro Card:3,Coffee Cup:3,Ferris Wheel:4,Clock Tower:4,Rooftop:4G,Tour Bus:4G,Bridge:5,Museum:5"),
        ("hiking", "Hiking Boot:3,Trail Map:3,Pole:4,Pine Cabin:4,Goat:4,Compass Rose:4G,Flag:5,Eagle Peak:5,Cairn:5G"),
        ("resort", "Flip Flops:3,Parasol:4,Sandcastle:4,Pool Float:4G,Shells:4G,Surfboard:5,Cabana:5,Island:5,Gazebo:5G"),
        ("sleeper", "Night Train:4,Star Map:4,Window:4G,Lanterns:4G,Sleeper Car:5,Observation Car:5,Tunnel:5,Clock:5G,Telescope:5G"),
        ("tasting",
            "Menu Board:4,Fondue Set:4G,Tasting Tray:4G,Tacos:5,Sushi Boat:5,Pastries:5,Cheese:5,Chocolate Fountain:5G,Fruit Platter:5G"),
        ("harvest", "Apples:4,Pumpkin Cart:4,Leaf Lamp:4G,Hay Wagon:5,Corn Maze:5,Pie Stand:5,Scarecrow:5G,Windmill:5G,Pumpkins:5G"),
        ("homecoming", "Wreath:4G,Door Keys:4G,Trunk:5,Photo Wall:5,Shelf:5,Porch Light:5,Sweet Home:5G,Travel Suitcase:5G,Globe:5G"),
    ];

    /// <summary>
    /// Lists only codes with a factory of their own; IsRegistered also accepts season ids that are
    /// missing here.
    /// </summary>
    public static IReadOnlyCollection<string> RegisteredCodes => factories.Keys;

    public static bool IsRegistered(string? catalogCode) =>
        !string.IsNullOrEmpty(catalogCode) && (factories.ContainsKey(catalogCode) || CollectionSeasonSchedule.IsSeasonId(catalogCode));

    /// <summary>
    /// Builds a new catalogue on each call, so a caller with many lookups does better to keep the
    /// result. Unknown, empty and null codes give null.
    /// </summary>
    public static CollectionBadgeCatalogSeason? For(string? catalogCode) =>
        !IsRegistered(catalogCode) ? null
        : factories.TryGetValue(catalogCode!, out var create) ? create()
        : CreateS1().Renamed(catalogCode!);

    public static CollectionBadgeCatalogSeason CreateS1()
    {
        var badges = new List<CollectionBadgeDefinition>(CollectionUserData.TotalBadges);
        foreach (var (set, (token, row)) in travel.Index())
            foreach (var badge in row.Split(','))
            {
                var fields = badge.Split(':');
                // "Pearl Chest:4G" splits into the name and "4G", which reads as Star4Gold. Stars
                // without a matching grade throw here.
                var grade = Enum.Parse<CollectionBadgeGrade>("Star" + fields[1].Replace("G", "Gold"));
                // Pictures drop the spaces of the name. Sandcastle is one word in the name but has
                // a capital C in its picture, hence the exception.
                var picture = fields[0] == "Sandcastle" ? "SandCastle" : fields[0].Replace(" ", "");
                // Count is read before the badge is added, so it equals the badge's own number.
                // Pearl Chest, ninth in the seventh row, gets 6 * 9 + 8 = 62: id "S1_B062" and
                // picture "img_badge_s1_set07_diving_PearlChest". The number in the picture name
                // counts sets from one.
                badges.Add(new($"S1_B{badges.Count:000}", grade, $"img_badge_s1_set{set + 1:00}_{token}_{picture}", fields[0]));
            }
        return new(FirstCode, [.. badges]);
    }
}
