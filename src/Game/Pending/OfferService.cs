namespace Orbolo;

public class OfferService : Singleton<OfferService>
{
    public void UpdateCurrentLevel(int level)
    {
    }
}
