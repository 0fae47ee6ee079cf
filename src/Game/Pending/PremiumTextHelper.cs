namespace Orbolo;

public class PremiumTextHelper : Component;
