-- The popup of an item that the player has, with all that can be done with it.

Class("UIItemViewLua", LiveView)

local ItemClass = enum.ItemClass
local Level = enum.AttrType.ATTR_UPGRADE_LEVEL
local TopLevel = -1                                -- this gain is shown as "highest level reached"

function ViewItem(item)
  Show("UIItemView", 1, {ItemID = item.id})
end

-- Called by item buttons whose click opens the popup; an empty one passes no item.
function UILobbyLua:InvokeViewItem(fps)
  if fps:Get("Item") then ViewItem(fps:Get("Item")) end
end

function UIItemViewLua:OnShow(fps)
  self.id = fps:GetL("ItemID", 0)
  self:Follow()
end

function UIItemViewLua:Refresh()
  local item = Func.ItemPackage:FindByID(self.id)
  if not item then return Hide("UIItemView") end   -- used up

  self.item:ShowItem(item)
  self.txtOwned.Text = item.pro.type ~= ItemClass.ITEM_CLASS_EQUIP and "持有：" .. item.num or ""
  self.txtHint.Text = ""
  self.attrs:Duplicate(0)
  self.step.Node.Active = false
  self.fragments.Node.Active = false

  self.offered = {}
  if item.pro.type == ItemClass.ITEM_CLASS_EQUIP then
    self:ShowGear(item)
  elseif item.pro.type == ItemClass.ITEM_CLASS_USABLE_MANUAL then
    self:ShowUsable(item)
  elseif item.pro.type == ItemClass.ITEM_CLASS_STUFF then
    self:ShowMaterial(item)
  else
    self.txtHint.Text = "放在背包里就行。"
  end
  FillFrom(self.actions, self.offered, function(button, action)
    button:Find("Text"):Get(UITextLocalize).Text = action.text
    ShowPurchase(button:Get(Image), true, not action.isLacking)
  end)
end

-- Adds a button. "isLacking" is true while the player lacks something for it that a click does not buy.
function UIItemViewLua:Offer(text, act, isLacking)
  self.offered[#self.offered + 1] = {text = text, act = act, isLacking = isLacking}
end

function UIItemViewLua:OnClickAction(button)
  self.offered[self.actions:IndexOf(button) + 1].act()
end

function UIItemViewLua:ShowGear(item)
  local level = math.max(item:GetLvl(Level), 1)
  local query = PlayerItemUtils.QueryItemUpgrade(item.idx, Level, level)
  self:ShowGains(query, level)
  self:OfferWearing(item)
  if query.IsMaxLvl then return end

  self.step.Node.Active = true
  self.step:ShowUpgradeConf(query.upconf)
  self.csLevel:SetState(query.IsVarRefOK and 1 or 0)
  self:Offer("升 级", function()
    if not query.IsVarRefOK then return UI.ShowHUDMsg("你到 " .. query.upconf.var_val .. " 级才能再升") end
    self:WhenAffordable(query, function() Send.SendItemUpgrade(item.id, query.upconf.id, 0) end)
  end, not query.IsVarRefOK or FirstOutOfReach(query) ~= nil)
end

function UIItemViewLua:ShowGains(query, level)
  local reached, next = Conf.ItemAttrConf:GetAttr(query.AttrIdx, Level, level), query.upattrconf
  if not reached then return end

  FillFrom(self.attrs, Collect(reached.lstAttr), function(line, row)
    local gain = 0
    if not query.IsMaxLvl then
      gain = next and next:GetAttrByType(row.attr) - row.attr_val_min or 0
    elseif query.maxupconfref then
      gain = TopLevel
    end
    line:Get(UIGameAttrLine):ShowAttrAddValue(row.attr, row.attr_val_min, gain)
  end)
end

-- A weapon cannot be taken off, only changed for another one.
function UIItemViewLua:OfferWearing(item)
  local role, field = RoleOfClass(item.pro.cls), item.pro.field_def
  if not role then
    self:Offer("装 备", function() UI.ShowHUDMsg("还没有这个英雄。") end)
  elseif not WearerOf(item) then
    self:Offer(field == Field.Dress and "穿 上" or "装 备", function() Send.SendRoleArmItem(role, item, field) end)
  elseif field == Field.Dress then
    self:Offer("脱 下", function() Send.SendRoleUnarmItemByField(role, field) end)
  end
end

function UIItemViewLua:ShowUsable(item)
  self.txtHint.Text = "现在有 " .. Func.ItemPackage:GetEnergyNum() .. " 点火力"
  self:Offer("使 用", function() Send.SendEvent2(enum.EventType.EVENT_ITEM_USE, item.idx, 1) end)
end

-- Shows what a material is still good for, and how much of it has been gathered for the first recipe.
function UIItemViewLua:ShowMaterial(item)
  local recipes, results = OpenRecipes(item.idx), {}
  local recipe = recipes[1]
  if not recipe then
    self.txtHint.Text = IsForUpgrades(item.idx) and "升级兵器还用得上" or "能合成的都做好了"
    return
  end

  self.fragments.Node.Active = true
  self.fragments:ShowItemProgress(item, recipe.src_idx_a == item.idx and recipe.src_num_a or recipe.src_num_b)
  for i, open in ipairs(recipes) do results[i] = ItemName(open.dst_idx_a) end
  self.txtHint.Text = "用来合成：" .. table.concat(results, " · ")
  self:Offer("去合成", function()
    Hide("UIItemView")
    OpenWorkshop()
  end)
end
