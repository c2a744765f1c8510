namespace Orvel;

/// <summary>
/// A frame on the game link: its whole length, the length of the message's name with
/// <see cref="NetworkManager.ENCRYPT_FLAG"/>, the name, and the message. Sizes are in bytes.
/// </summary>
static class FrameLayout
{
    public const int LengthSize = sizeof(int);
    public const int NameWordSize = sizeof(int);
    public const int HeaderSize = LengthSize + NameWordSize;
}
