namespace Orvel;

public static partial class ClipboardHelper
{
}
