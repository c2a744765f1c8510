/*
 * Holds a named curve as an array of points, empty until filled.
 */
namespace Orvel;

public partial class CurveData
{
    public string name = "";
    public Vector3[] arVtx = [];
}
