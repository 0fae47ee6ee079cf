using System.Reflection;

namespace Orbolo.Sounds;

/// <summary>How one effect is made. All are brought to the same loudness, less what <see cref="Softer"/> says.</summary>
sealed record Recipe(string Name, Func<Wave> Make)
{
    /// <summary>In decibels, up to 5: for what is heard all the time.</summary>
    internal float Softer { get; init; }

    /// <summary>The recipes of every class that has a static array of them.</summary>
    internal static IEnumerable<Recipe> FindAll() =>
        from type in typeof(Recipe).Assembly.GetTypes()
        from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where field.FieldType == typeof(Recipe[])
        from recipe in (Recipe[])field.GetValue(null)!
        select recipe;
}
