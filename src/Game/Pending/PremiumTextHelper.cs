/*
 * Leaves labels as they are; loading and unloading golden names does nothing.
 */
namespace Orbolo;

public class PremiumTextHelper : Component
{
    public void TryLoadGoldenName(Label label, string material)
    {
    }

    public void TryUnloadGoldenName()
    {
    }
}
