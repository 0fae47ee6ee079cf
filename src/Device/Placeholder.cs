namespace Orbolo.Device; static class Placeholder { }
