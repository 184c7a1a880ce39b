namespace Mabbo.Tottle;

/// <summary>A printed face.</summary>
public class TottleHumanFace : Component
{
    public void PushExpression(Vector3 expression, float duration, bool overwritePreviousExpressions) { }
    public void PopExpression() { }
    public void ClearExpressions() { }
}
