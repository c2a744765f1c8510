/*
 * Outcome of a resource update: an error text and two file counts.
 */
namespace Orvel;

public partial class ResUpdateResult
{
    public string sError = "";
    public int nNewFileCount;
    public int nDownloadCount;
}
