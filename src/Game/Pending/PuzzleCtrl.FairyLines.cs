/*
 * Answers with a new empty list, whichever fairies are passed in.
 */
namespace Orbolo;

partial class PuzzleCtrl
{
    public List<BubbleHandler> GetFairyHighYIgnoredBubbles(List<BubbleHandler> fairies) => [];
}
