namespace Jorvat.Spares.Controls;

/// <summary>Marks a field that holds the id of an element of the named virtual controller.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BindingCustomButtonAttribute(string bindingTemplate, string controller) : Attribute
{
    public string BindingTemplate => bindingTemplate;
    public string Controller => controller;
}
