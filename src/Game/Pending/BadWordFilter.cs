namespace Orbolo;

public class BadWordFilter : Singleton<BadWordFilter>;
