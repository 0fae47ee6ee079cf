/*
 * Creates each template once and collects the fields marked as bound and not optional that stayed
 * empty. The misses are gathered in a list, so one run names them all.
 */
using System.Collections;
using System.Reflection;

namespace Orbolo.Tests;

public class TemplateTests : GameTest
{
    /// <summary>Opens every template and looks at the fields that it has to set.</summary>
    [Fact]
    public void Every_template_sets_what_its_components_need()
    {
        // Has to come first, since templates look up their pictures while they are created.
        TestPictures.Add();
        var missing = new List<string>();
        foreach (var template in Templates.All)
        {
            // Created inactive, and therefore searched with inactive components included.
            var made = template.Create(active: false);
            foreach (var component in made.AllInChildren<Component>(includeInactive: true))
                foreach (var field in FieldsOf(component.GetType()))
                    if (field.GetCustomAttribute<BoundAttribute>() is { Optional: false } && IsMissing(field.GetValue(component)))
                        missing.Add($"{template.Name}: {component.GetType().Name}.{field.Name}");
            EngineObject.DestroyNow(made);
        }
        Assert.Empty(missing);
    }

    static IEnumerable<FieldInfo> FieldsOf(Type? type)
    {
        // GetFields doesn't return the private fields of base classes, so each class in the chain
        // is asked for its own. DeclaredOnly keeps inherited ones from coming twice.
        for (; type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                yield return field;
    }

    /// <summary>A list counts as missing when one of its entries is.</summary>
    static bool IsMissing(object? value) =>
        value is null || value is not string && value is IEnumerable entries && entries.Cast<object?>().Any(entry => entry is null);
}
