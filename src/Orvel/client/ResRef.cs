/*
 * A component that carries an array of nodes, empty until assigned.
 */
namespace Orvel;

public partial class ResRef : Component
{
    public Node[] arGo = [];
}
