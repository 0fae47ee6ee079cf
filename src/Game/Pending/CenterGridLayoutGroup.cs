namespace Orbolo;

/// <summary>A grid that centres a row that isn't full.</summary>
public class CenterGridLayoutGroup : GridLayout;
