namespace Orbolo;

/// <summary>Names its object's place in a preset of the authoring tools.</summary>
public class PositionSetter : Component
{
    public string PresetName { get; set; } = "";
    public string PositionTag { get; set; } = "";
}

/// <summary>Names its object's size in a preset of the authoring tools.</summary>
public class SizeSetter : Component
{
    public string PresetName { get; set; } = "";
    public string SizeTag { get; set; } = "";
}
