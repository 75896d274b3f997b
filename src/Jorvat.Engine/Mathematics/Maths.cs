namespace Jorvat.Engine.Mathematics;

public static partial class Maths;
