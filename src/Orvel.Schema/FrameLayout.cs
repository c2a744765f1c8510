namespace Orvel;

/// <summary>
/// The layout of a frame on the game link: its whole length, the length of the message's name with the flag
/// <see cref="Enciphered"/>, the name, and the message. Sizes are in bytes.
/// </summary>
static class FrameLayout
{
    public const int LengthSize = sizeof(int);
    public const int NameWordSize = sizeof(int);
    public const int HeaderSize = LengthSize + NameWordSize;
    public const int EncipheredBit = 24;

    /// <summary>A flag in the length of the name: the name and the message are enciphered.</summary>
    public const int Enciphered = 1 << EncipheredBit;
}
