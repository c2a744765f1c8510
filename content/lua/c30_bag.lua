-- The bag.

Class("UIBagLua", View)

function UILobbyLua:OnClickUIBag() Show("UIBag") end

function UIBagLua:OnShow(fps)
  self.pack:ShowItemListBySubClass(0, 9999, false)
  self:ShowThing(self.pack.lstItem.Count > 0 and self.pack.lstItem[0] or nil)
end

function UIBagLua:OnClickItem(button) self:ShowThing(button.mItem) end

function UIBagLua:ShowThing(item)
  self.icon:ShowItem(item)
  self.txtName.Text, self.txtText.Text = item and item.name or "", item and item.pro.brief or "空空的。"
end
