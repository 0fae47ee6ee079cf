namespace Orbolo;
