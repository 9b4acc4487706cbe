namespace Engine;

/// <summary>Steps that a record runs around its JSON form, also where it is nested or stands in an array.</summary>
public interface IJsonSteps
{
    void BeforeWrite() { }
    void AfterRead() { }
}
