/*
 * Marks a node with a text name and an optional node to look at.
 */
namespace Orvel;

public partial class ModelTagPoint : Component
{
    public string sName = "";
    public Node? trLookAt;
}
