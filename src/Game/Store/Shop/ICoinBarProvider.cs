namespace Orbolo;

/// <summary>A page with a coin counter, to which what is bought in a store inside it flies.</summary>
public interface ICoinBarProvider
{
    CoinStatusBarHandler CoinBar { get; }
}
