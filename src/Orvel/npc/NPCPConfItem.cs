/*
 * Holds two numbers and a model name that starts empty, not null.
 */
namespace Orvel;

public partial class NPCPConfItem
{
    public int idx;
    public int cls;
    public string model = "";
}
