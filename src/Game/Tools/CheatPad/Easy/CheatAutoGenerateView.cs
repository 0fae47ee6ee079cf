/*
 * Turns the marked members of a panel into controls. GenerateCheatUIItems has Declarations find
 * the marked properties, makes a row for each through CreateRow, and then gathers the marked
 * methods in one grid of buttons. The rows get delegates that are bound to the panel, so they read
 * and write its properties directly. The panel starts this from its OnCreate.
 */
using System.Reflection;

namespace ZelqModule.CheatPad;

/// <summary>A marked property of a panel.</summary>
sealed record CheatItemDeclaration(CheatElementBase Panel, PropertyInfo Property, CheatUIAttributeBase Kind)
{
    public string Label => Flat.Captioned(Kind.LabelText, Property.Name);

    /// <summary>
    /// T has to be the property's own type: a toggle on an int property throws when its row is
    /// made.
    /// </summary>
    [NonTryCatchable]
    public Func<T> Getter<T>() => Property.GetMethod!.CreateDelegate<Func<T>>(Panel);

    /// <summary>
    /// A private setter serves too, but without any setter this fails. So only a text row, which
    /// never writes, can stand for a read-only property.
    /// </summary>
    [NonTryCatchable]
    public Action<T> Setter<T>() => Property.SetMethod!.CreateDelegate<Action<T>>(Panel);
}

/// <summary>Builds the rows of a panel from what it declares.</summary>
public class CheatAutoGenerateView : Component
{
    /// <summary>
    /// Takes in non-public members but no static ones. Private members of a base class aren't found
    /// through the derived type.
    /// </summary>
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    [Bound(Optional = true)] internal Transform? itemsRoot;
    [Bound(Optional = true)] internal Label? titleText;

    public Label? TitleText => titleText;

    public int GenerateCheatUIItems(CheatElementBase cheatElementBase)
    {
        // A view without a root for its rows is allowed; it then shows no controls.
        if (itemsRoot == null)
            return ZelqConstants.Success;
        GenerateProperties(cheatElementBase);
        GenerateButtons(cheatElementBase);
        return ZelqConstants.Success;
    }

    void GenerateProperties(CheatElementBase panel)
    {
        foreach (var (property, kind) in Declarations.OnProperties<CheatUIAttributeBase>(panel.GetType(), Members))
            CreateRow(new(panel, property, kind));
    }

    /// <summary>
    /// The type of the attribute chooses the row. A text row gets its value here and no getter, so
    /// it keeps what the property held when the row was made, or "N/A" for null.
    /// </summary>
    int CreateRow(CheatItemDeclaration item) => item.Kind switch
    {
        CheatToggleAttribute => Row<CheatToggleItem>(item).Initialize(item.Label, item.Getter<bool>(), item.Setter<bool>()),
        CheatTextAttribute =>
            Row<CheatTextItem>(item).Initialize(
                Flat.Captioned(item.Property.GetValue(item.Panel)?.ToString() ?? "N/A", item.Property.Name)),
        CheatInputAttribute => Row<CheatInputItem>(item).Initialize(item.Label, item.Getter<string?>(), item.Setter<string>()),
        CheatIntInputAttribute => Row<CheatIntInputItem>(item).Initialize(item.Label, item.Getter<int>(), item.Setter<int>()),
        CheatIntSliderAttribute range =>
            Row<CheatIntSliderItem>(item).Initialize(item.Label, item.Getter<int>(), item.Setter<int>(), range.MinValue, range.MaxValue),
        CheatFloatSliderAttribute range =>
            Row<CheatFloatSliderItem>(item)
                .Initialize(item.Label, item.Getter<float>(), item.Setter<float>(), range.MinValue, range.MaxValue),
        CheatDropdownAttribute => CreateDropdown(item),
        _ => ZelqLogger.LogError("attribute type is not supported"),
    };

    int CreateDropdown(CheatItemDeclaration item)
    {
        var panel = item.Panel;
        var property = item.Property;
        var type = item.Property.PropertyType;
        // The index in the list is used as the value. With A = 0, B = 1, C = 2, a property at B
        // selects index 1, and choosing C writes 2. The cast needs an enumeration that is based on
        // int.
        if (type.IsEnum)
            return Row<CheatDropdownItem>(item).Initialize(
                item.Label, [.. Enum.GetNames(type)], (int)property.GetValue(panel)!, index =>
                    property.SetValue(panel, Enum.ToObject(type, index)));
        EngineLog.Error($"Property {property.Name} must be an enum type to use CheatDropdownAttribute.");
        return ZelqConstants.Success;
    }

    void GenerateButtons(CheatElementBase panel)
    {
        // The three lists run in parallel: a skipped method must add to none of them, or labels
        // would slip to other actions.
        List<Action?> actions = [];
        List<string> labels = [], names = [];
        foreach (var (method, button) in Declarations.OnMethods<CheatButtonAttribute>(panel.GetType(), Members))
        {
            if (method.ReturnType != typeof(void) || method.GetParameters() is not [])
            {
                ZelqLogger.LogError($"Method {method.Name} 함수의 리턴 타입이 void가 아니거나 파라미터가 0개가 아닙니다.");
                continue;
            }
            actions.Add(method.CreateDelegate<Action>(panel));
            labels.Add(button.LabelText);
            names.Add(method.Name);
        }
        if (actions is not [])
            Templates.Get(nameof(CheatButtonsItem))!.Create<CheatButtonsItem>(itemsRoot).Initialize(actions, labels, names);
    }

    /// <summary>
    /// The name of the row's class is also the name of its template, so the two have to change
    /// together.
    /// </summary>
    [NonTryCatchable]
    T Row<T>(CheatItemDeclaration item) where T : Component =>
        Templates.Get(typeof(T).Name)!.Create<T>(itemsRoot).Named(item.Property.Name);
}
