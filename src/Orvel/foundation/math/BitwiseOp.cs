namespace Orvel;

/// <summary>Gives scripts the bit operations on 32-bit numbers.</summary>
public static class BitwiseOp
{
    public static int AND(int a, int b) => a & b;

    public static int OR(int a, int b) => a | b;

    public static int XOR(int a, int b) => a ^ b;

    public static int INV(int a) => ~a;

    public static int Left(int a, int b) => a << b;

    public static int Right(int a, int b) => a >> b;
}
