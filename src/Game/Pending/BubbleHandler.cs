namespace Orbolo;

partial class BubbleHandler
{
    /// <summary>For developers: what draws fairies to this bubble.</summary>
    internal Label? debugFairyText;
}
