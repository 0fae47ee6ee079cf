/*
 * Lets code reach a coin bar without knowing the class that holds it.
 */
namespace Orbolo;

public interface ICoinBarProvider { CoinStatusBarHandler CoinBar { get; } }
