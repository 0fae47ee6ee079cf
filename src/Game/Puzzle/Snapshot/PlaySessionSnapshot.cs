namespace Orbolo;

/// <summary>A level in progress, as its file keeps it.</summary>
public partial class PlaySessionSnapshot
{
}
