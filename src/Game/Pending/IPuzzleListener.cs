/*
 * Lets an object be told, by id, that an item is used up.
 */
namespace Orbolo;

public interface IPuzzleListener
{
    void ConsumeItem(string itemId);
}
