namespace Orbolo.Engine; static class Placeholder { }
