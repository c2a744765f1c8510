namespace Orvel;

public static partial class UIFormRes
{
}
