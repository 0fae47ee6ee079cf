namespace Orbolo.Life;

/// <summary>The moves that no tap makes.</summary>
static class MiniGames
{
    /// <summary>What to drag onto what; null where there is nothing to drag.</summary>
    internal static (Transform From, Transform To)? MoveIn(BasePopupHandler popup, Random dice) => null;
}
