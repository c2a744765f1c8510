/*
 * Describes one file of an update: address, name, checksum, length and time.
 */
namespace Orvel;

public partial class UpdateResNode
{
    public string url = "";
    public string resName = "";
    public string md5 = "";
    public long len;
    public string time = "";
}
