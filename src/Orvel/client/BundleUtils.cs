/*
 * Holds one static directory string that starts empty and stays writable.
 */
namespace Orvel;

public static partial class BundleUtils
{
    public static string sBundleDirInResources = "";
}
